export interface Size {
  width: number;
  height: number;
}

/** The zoom of a picture, and its offset from the centre. */
interface Zoom {
  scale: number;
  x: number;
  y: number;
}

const LARGEST = 6;
export const whole: Zoom = { scale: 1, x: 0, y: 0 };

/** Zooms by `factor` around `point`, which is relative to the centre of the frame. */
export function zoomAt(zoom: Zoom, factor: number, point: { x: number; y: number }): Zoom {
  const scale = Math.min(LARGEST, Math.max(1, zoom.scale * factor));
  const by = scale / zoom.scale;
  return { scale, x: point.x - (point.x - zoom.x) * by, y: point.y - (point.y - zoom.y) * by };
}

/** Limits the offset, so that there is no gap between the edges of the picture and the frame. */
export function held({ scale, x, y }: Zoom, frame: Size, picture: Size): Zoom {
  const fit = Math.min(frame.width / picture.width, frame.height / picture.height);
  const within = (offset: number, length: number, room: number) => {
    const play = Math.max(0, (length * fit * scale - room) / 2);
    return Math.min(play, Math.max(-play, offset)) || 0;
  };
  return { scale, x: within(x, picture.width, frame.width), y: within(y, picture.height, frame.height) };
}
