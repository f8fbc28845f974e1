export { openAddress as openBrowserTab } from '../openAddress';
