/** Texts of launch, recovery, crash and not-found screens, the shell. */
export const rootTexts = {
  'app:appBlock.title': 'עוצרים לרגע',
  'app:appBlock.blockedBody': 'האפליקציה לא זמינה כרגע. אנחנו על זה, ושווה לנסות שוב מאוחר יותר.',
  'app:appBlock.outdatedBody': 'יצאה גרסה חדשה. אחרי עדכון האפליקציה ממשיכים מאותו המקום.',
  'app:launchRecovery.body': 'כדאי לבדוק את החיבור ולנסות שוב. כל מה שרשמת שמור.',
  'app:routeCrash.title': 'משהו השתבש אצלנו',
  'app:routeCrash.body': 'אפשר לנסות שוב. כל מה שרשמת שמור.',
  'pages:notFound.screenTitle': 'הדף לא נמצא',
  'pages:notFound.title': 'הדף לא נמצא',
  'pages:notFound.body': 'אולי הקישור ישן, או שנפלה בו טעות.',
  'pages:notFound.home': 'למסך הראשי',
} as const;
