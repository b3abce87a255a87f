/** Texts of the ways out when a programme can't be built as asked. */
export const programRecoveryTexts = {
  'training:programRecovery.conflictTitle': 'הזמן והאימונים לא מסתדרים יחד',
  'training:programRecovery.conflictDetail': 'אי אפשר להכניס אימון שעובד בזמן שבחרת. שינוי קטן יפתור את זה.',
  'training:programRecovery.durationAndVolumeDetail':
    'בזמן שבחרת, חלק מהשרירים יקבלו פחות מדי עבודה. שינוי קטן יפתור את זה.',
  'training:programRecovery.edit': 'לשנות זמן, ימים או ציוד',
  'training:programRecovery.sameTime': 'יש תוכנית שמתאימה לאימון של {{amount}} דקות:',
  'training:programRecovery.longer': 'יש תוכנית שמתאימה, אם נעבור מ־{{from}} ל־{{to}} דקות:',
  'training:programRecovery.preview': 'הראו לי: {{name}}',
  'training:programRecovery.timeTitle': 'האימון צריך קצת יותר זמן',
  'training:programRecovery.updatedTitle': 'האימון יצא קצר יותר',
  'training:programRecovery.timeProposal': 'ביקשת {{from}} דקות, אבל אימון שעובד לוקח {{to}}. מתאים לך?',
  'training:programRecovery.demandProposalMasculine':
    'בעצימות שבחרת, האימון לוקח {{to}} דקות במקום {{from}}. מתאים לך?',
  'training:programRecovery.demandProposalFeminine':
    'בעצימות שבחרת, האימון לוקח {{to}} דקות במקום {{from}}. מתאים לך?',
  'training:programRecovery.demandProposalNeutral':
    'בעצימות הזאת, האימון לוקח {{to}} דקות במקום {{from}}. מתאים לך?',
  'training:programRecovery.planProposalMasculine':
    'ביקשת {{from}} דקות, והתוכנית מסתדרת ב־{{to}}. מתאים לך?',
  'training:programRecovery.planProposalFeminine': 'ביקשת {{from}} דקות, והתוכנית מסתדרת ב־{{to}}. מתאים לך?',
  'training:programRecovery.planProposalNeutral': 'במקום {{from}} דקות, התוכנית מסתדרת ב־{{to}}. מתאים לך?',
  'training:programRecovery.acceptTime': 'כן, {{amount}} דקות',
  'training:programRecovery.firstPlan': 'התוכנית הראשונה שלך: {{name}}',
  'training:programRecovery.minutesChange': 'אימון של {{now}} דקות במקום {{was}}',
  'training:programRecovery.takeFirst': 'מתחילים עם זאת',
  'training:programRecovery.askUmoDraft': 'היי Umo, לא הצלחת לבנות לי תוכנית. {{cause}} מה אפשר לעשות?',
  'training:programRecovery.askUmoCause.bodyLimits': 'זה בגלל הפציעות והמגבלות שלי.',
  'training:programRecovery.askUmoCause.safety': 'זה בגלל בדיקות הבטיחות.',
  'training:programRecovery.askUmoCause.timeAndVolume': 'הזמן שיש לי לא מספיק לאימון.',
  'training:programRecovery.askUmoCause.sessionsPerWeek': 'מספר האימונים בשבוע לא הסתדר.',
  'training:programRecovery.askUmoCause.noTemplate': 'לא נמצאה תוכנית לציוד ולימים שלי.',
  'training:programRecovery.askUmoCause.checks': 'משהו בתשובות שלי לא הסתדר.',
  'training:programRecovery.askUmoAlso.time': 'גם הזמן לא הספיק.',
  'training:programRecovery.askUmoAlso.other': 'היו עוד כמה דברים שלא הסתדרו.',
} as const;
