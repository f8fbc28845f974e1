import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';

const flash = { flag: FLAGSMITH_FLAGS.AE_APP_FLASH, keys: [FLAG_KEYS.FLASH_ENABLED] };
const pom = { flag: FLAGSMITH_FLAGS.AE_APP_POM, keys: [FLAG_KEYS.POM_ENABLED] };

/** Whether riders bring things within the hour. */
export const useFlashEnabled = () => !!useEndFlagObject(flash);
/** Whether medicines on prescription are sold. */
export const usePomEnabled = () => !!useEndFlagObject(pom);
