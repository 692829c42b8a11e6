/** @jest-environment node */
import { transformSync } from 'esbuild';
import { editorPage } from './editorPage';

test("the editor's script is written for old web views: nothing in it needs to be translated", () => {
  const page = editorPage({ html: '<p>a\u2028b</p>', placeholder: '', formats: [], least: 0 });
  const script = page.slice(page.indexOf('{const start'), page.indexOf('</script>'));
  const translated = (target: string) => transformSync(script, { target }).code;
  expect(translated('es2017')).toBe(translated('esnext'));
  expect(script).not.toContain('\u2028');
});
