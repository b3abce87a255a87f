import { signedIn } from '../../procedures';

export const { training: procedures } = signedIn;
