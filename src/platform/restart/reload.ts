export { reloadAppAsync as reload } from 'expo';
