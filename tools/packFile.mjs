// Minifies the scripts of a build, and compresses its text files. A whole script becomes smaller than its single
// modules.
import { readFileSync, writeFileSync } from 'node:fs';
import { parentPort } from 'node:worker_threads';
import { brotliCompressSync } from 'node:zlib';
import { minify } from 'terser';

/** With this comment Chromium compiles all functions in the background, instead of each one when it is called. */
const COMPILE_ALL = '//# allFunctionsCalledOnLoad\n';

/**
 * Matches an attempt to rename a function, which always fails. After any error, even a caught one, the browser reads
 * all scripts again to find the position of the error.
 */
const RENAME_ATTEMPT = /try{\w+\.name=\w+}catch{}/g;

const settings = {
  compress: { arrows: false, reduce_funcs: false },
  output: { quote_style: 3, wrap_iife: true },
};

/** Patterns with a lookbehind. Safari up to 16.3 can't read them, nor the script that contains one. */
const LOOKBEHIND = /.{0,80}\(\?<[=!].{0,80}/;

async function finishScript(script) {
  const { code } = await minify(script, settings);
  const [lookbehind] = LOOKBEHIND.exec(code) ?? [];
  if (lookbehind) throw new Error(`Safari 16.3 can't read this lookbehind: ${lookbehind}`);
  return COMPILE_ALL + code.replace(RENAME_ATTEMPT, '');
}

parentPort.on('message', async ({ file, keepsNames }) => {
  const isScript = file.endsWith('.js') && !keepsNames;
  if (isScript) writeFileSync(file, await finishScript(readFileSync(file, 'utf8')));
  // The files are compressed during the build, because this takes too long for each request.
  writeFileSync(`${file}.br`, brotliCompressSync(readFileSync(file)));
  parentPort.postMessage('done');
});
