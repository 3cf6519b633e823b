/**
 * Latin, Greek and Cyrillic of the faces that the phone uses. The first screen waits for them, and so they have less than
 * a quarter of the size. Made with fontTools:
 * pyftsubset FACE.ttf --unicodes=U+0000-052F,U+1E00-1EFF,U+2000-27BF --layout-features+=tnum,case --name-IDs='*' --flavor=woff2
 */
export const faces = {
  Inter: require('./Inter-Medium.woff2'),
  InterBold: require('./Inter-Bold.woff2'),
};
