// On a transparent ground, drawn and filmed by `art/clips.ts`.

export const LOOKS_UP = require('../../../../assets/videos/today-umo-looks-up.webm');
/**
 * The loop between the other films: it follows the look-up, and a moment of the list below comes
 * in after one round of it and leads back to it. What the device stores is a moment's place in
 * that list and not its key. A film put in before `water`, for instance, would take over index 3,
 * and whoever had got that far would see a different one next.
 */
export const IDLE = require('../../../../assets/videos/today-umo-idle.webm');

/** In the order in which they come. */
export const UMO_MOMENTS: readonly { key: string; source: number }[] = [
  { key: 'wave', source: require('../../../../assets/videos/today-umo-wave.webm') },
  { key: 'think', source: require('../../../../assets/videos/today-umo-think.webm') },
  { key: 'wink', source: require('../../../../assets/videos/today-umo-wink.webm') },
  { key: 'water', source: require('../../../../assets/videos/today-umo-water.webm') },
  { key: 'impressed', source: require('../../../../assets/videos/today-umo-impressed.webm') },
  { key: 'yawn', source: require('../../../../assets/videos/today-umo-yawn.webm') },
  { key: 'chuckle', source: require('../../../../assets/videos/today-umo-chuckle.webm') },
  { key: 'heart', source: require('../../../../assets/videos/today-umo-heart.webm') },
  { key: 'phone', source: require('../../../../assets/videos/today-umo-phone.webm') },
  { key: 'thumbsup', source: require('../../../../assets/videos/today-umo-thumbsup.webm') },
  { key: 'listen', source: require('../../../../assets/videos/today-umo-listen.webm') },
  { key: 'shrug', source: require('../../../../assets/videos/today-umo-shrug.webm') },
  { key: 'apple', source: require('../../../../assets/videos/today-umo-apple.webm') },
  { key: 'clap', source: require('../../../../assets/videos/today-umo-clap.webm') },
];
