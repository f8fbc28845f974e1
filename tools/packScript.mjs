// Makes the scripts of a build as small as they get, each as a whole: module by module they would stay larger.
import { readFileSync, writeFileSync } from 'node:fs';
import { parentPort } from 'node:worker_threads';
import { brotliCompressSync } from 'node:zlib';
import { minify } from 'terser';

/** Chromium then compiles all functions beside the page instead of one after the other when they are called. */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad\n';

/**
 * An error, even one that is caught, makes a browser read all scripts again to find out where it was. A library of the
 * first script tries at each start to rename a function, which has never been allowed.
 */
const RENAMING = /try{\w+\.name=\w+}catch{}/g;

const settings = {
  compress: { arrows: false, reduce_funcs: false },
  output: { ascii_only: true, quote_style: 3, wrap_iife: true },
};

parentPort.on('message', async ({ script, keepsNames }) => {
  const code = readFileSync(script, 'utf8');
  const small = keepsNames ? code : (await minify(code, settings)).code.replace(RENAMING, '');
  const finished = COMPILE_ALL + small;
  writeFileSync(script, finished);
  // That takes too long to be done when it is asked for.
  writeFileSync(`${script}.br`, brotliCompressSync(finished));
  parentPort.postMessage('done');
});
