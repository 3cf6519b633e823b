export { default } from '../empty/_layout';
