/*
 * Writes the theme's stylesheet from tokensCss(). The path is relative: run it from the project's
 * root.
 */
import { writeFileSync } from 'node:fs';
import { tokensCss } from '../src/ui/kit/theme/tokensCss';

writeFileSync('src/ui/kit/theme/tokens.css', tokensCss());
