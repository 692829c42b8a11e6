// Included in every embedded page: sends messages to the app.
function send(message) {
  const text = JSON.stringify(message);
  // In the app's web view on phones, or in the surrounding frame in a browser.
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else window.parent.postMessage(text, '*');
}

// <button data-send='{"type":"nav-back"}'>
document.addEventListener('click', (event) => {
  const message = event.target.closest('[data-send]')?.dataset.send;
  if (message) send(JSON.parse(message));
});
