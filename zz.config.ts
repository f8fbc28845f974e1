/*
 * Changes the base Playwright config's output folder and build.
 */
import config from './playwright.config';
/**
 * Spreading `config.use` keeps its other options.
 */
export default { ...config, outputDir: '.build/zz', use: { ...config.use, build: '../care/dist' } };
