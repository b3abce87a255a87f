/** Texts of the changes that the coach proposes for the programme. */
export const programReviewTexts = {
  'training:programReview.open': 'מה משתנה?',
  'training:programReview.read': 'לקרוא את ההצעה',
  'training:programReview.apply': 'מתאים לי',
  'training:programReview.reject': 'להשאיר ככה',
  'training:programReview.automaticDetail': 'אפשר לאשר, או להשאיר את התוכנית כמו שהיא.',
  'training:programReview.manualDetail': 'על זה צריך לחשוב ביחד. Umo יחזור אליך.',
  'training:programReview.unchanged': 'ההצעה כבר לא רלוונטית. התוכנית נשארה כמו שהיא.',
  'training:programReview.failed': 'התשובה לא נשמרה. אפשר לנסות שוב.',
  'training:programReview.kinds.bounded_progression.title': 'להעלות הילוך',
  'training:programReview.kinds.bounded_progression.detail':
    'האימונים הולכים לך טוב, אז אפשר להוסיף קצת עומס.',
  'training:programReview.kinds.rotate_exercises.title': 'לרענן את התרגילים',
  'training:programReview.kinds.rotate_exercises.detail': 'אותם שרירים, תרגילים חדשים. הגוף אוהב גיוון.',
  'training:programReview.kinds.simplify.title': 'לפשט את השבוע',
  'training:programReview.kinds.simplify.detail': 'פחות תרגילים בכל אימון, כדי שיהיה קל להתמיד.',
  'training:programReview.kinds.deload.title': 'שבוע קל יותר',
  'training:programReview.kinds.deload.detail': 'אחרי כמה שבועות חזקים, שבוע רגוע עוזר להתחזק.',
  'training:programReview.kinds.substitute.title': 'להחליף תרגיל',
  'training:programReview.kinds.substitute.detail': 'יש תרגיל שלא מסתדר לך, ומצאנו לו מחליף.',
  'training:programReview.kinds.structural_proposal.title': 'לבנות את השבוע אחרת',
  'training:programReview.kinds.structural_proposal.detail': 'חלוקה אחרת של הימים תתאים לך יותר.',

  'training:programChanged.title': 'התוכנית שלך התעדכנה',
  'training:programChanged.detail': '{{split}}, {{sessions}}, {{demand}}',
} as const;
