/** Texts of the sheet that shows how an exercise is done. */
export const movementTexts = {
  'training:movement.openMovement': 'לחיצה פותחת הדגמה של התרגיל',
  'training:movement.hideHowTo': 'הסתרת ההסבר',
  'training:movement.scrub': 'מעבר בין שלבי התנועה',
  'training:movement.pausePlay': 'לחיצה עוצרת את התנועה או ממשיכה אותה',
  'training:movement.loading': 'מכינים את ההדגמה',
  'training:movement.modelLabel': 'הדגמה של {{name}}',
  'training:movement.also': 'וגם {{muscles}}',
  'training:movement.enlargePicture': 'הגדלת התמונה',
} as const;
