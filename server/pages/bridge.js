// What every embedded page has: send a message to the app.
function send(message) {
  const text = JSON.stringify(message);
  // The app's web view on phones, the frame around this page in a browser.
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, '*');
}

// <button data-send='{"type":"nav-back"}'>
document.addEventListener('click', (event) => {
  const message = event.target.closest('[data-send]')?.dataset.send;
  if (message) send(JSON.parse(message));
});
