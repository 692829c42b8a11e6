// What every embedded page has: send a message to the app, and show what goes and comes.
const log = document.getElementById('log');

function note(arrow, text) {
  const line = document.createElement('li');
  line.textContent = `${arrow} ${text.slice(0, 160)}`;
  log?.prepend(line);
}

function send(message) {
  const text = JSON.stringify(message);
  // The app's web view on phones, the frame around this page in a browser.
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, '*');
  note('→', text);
}

const received = (event) => {
  if (typeof event.data === 'string') note('←', event.data);
};
window.addEventListener('message', received);
document.addEventListener('message', received);

// <button data-send='{"type":"nav-back"}'>
document.addEventListener('click', (event) => {
  const message = event.target.closest('[data-send]')?.dataset.send;
  if (message) send(JSON.parse(message));
});
