import { useMode as learn } from '../node_modules/culori/src/modes.js';
import oklab from '../node_modules/culori/src/oklab/definition.js';
import rgb from '../node_modules/culori/src/rgb/definition.js';

/** Of all colour spaces, those in which a browser answers what a class comes to. */
learn(rgb);
learn(oklab);

export { formatHex, formatHex8 } from '../node_modules/culori/src/formatter.js';
export { default as parse } from '../node_modules/culori/src/parse.js';
