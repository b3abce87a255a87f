declare module '*.css';

/** The bundler gives an asset its number. */
declare module '*.ttf' {
  const asset: number;
  export default asset;
}
