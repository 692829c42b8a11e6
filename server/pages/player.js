// Replaces the player of the video service: it plays the demo video for every authorisation.
const player = document.querySelector('video');

function obey(event) {
  if (typeof event.data !== 'string') return;
  const { type, vid, playauth, cover, infoType } = JSON.parse(event.data);
  if (type === 'stop') return player.pause();
  if (!vid || !playauth) return;
  player.poster = cover;
  player.src = `${media}/demo.${infoType === 3 ? 'wav' : 'mp4'}`;
}
window.addEventListener('message', obey);
document.addEventListener('message', obey);
