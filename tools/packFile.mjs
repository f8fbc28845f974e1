// Minifies the scripts of a build, and compresses all its texts. A whole script gets smaller than its modules would.
import { readFileSync, writeFileSync } from 'node:fs';
import { parentPort } from 'node:worker_threads';
import { brotliCompressSync } from 'node:zlib';
import { minify } from 'terser';

/** With this comment Chromium compiles all functions in the background, and not one by one when they are called. */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad\n';

/**
 * Removes an attempt to rename a function, which always fails. After any error, even a caught one, a browser reads all
 * scripts again to find its position.
 */
const RENAMING = /try{\w+\.name=\w+}catch{}/g;

const settings = {
  compress: { arrows: false, reduce_funcs: false },
  output: { ascii_only: true, quote_style: 3, wrap_iife: true },
};

const finished = async script => COMPILE_ALL + (await minify(script, settings)).code.replace(RENAMING, '');

parentPort.on('message', async ({ file, keepsNames }) => {
  const isScript = file.endsWith('.js') && !keepsNames;
  if (isScript) writeFileSync(file, await finished(readFileSync(file, 'utf8')));
  // Compressed here, since it takes too long to do for each request.
  writeFileSync(`${file}.br`, brotliCompressSync(readFileSync(file)));
  parentPort.postMessage('done');
});
