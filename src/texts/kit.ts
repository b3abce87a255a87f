/** Texts of the components of the kit. */
export const kitTexts = {
  'app:safetyHold.title': 'הליווי בהשהיה, למען הבטיחות שלך',
  'app:safetyHold.body': 'לפני שממשיכים, חשוב לדבר עם רופא או איש מקצוע. כל מה שתיעדת נשמר ומחכה לך.',
  'ui:queryState.errorDetailBrowser': 'כדאי לבדוק את החיבור ולנסות שוב.',
} as const;
