export interface Size {
  width: number;
  height: number;
}

/** How a picture lies in its frame: enlarged, and moved from the middle. */
interface Zoom {
  scale: number;
  x: number;
  y: number;
}

const LARGEST = 6;
export const whole: Zoom = { scale: 1, x: 0, y: 0 };

/** Enlarges by `factor`; what lies at `point`, counted from the middle of the frame, stays there. */
export function zoomAt(zoom: Zoom, factor: number, point: { x: number; y: number }): Zoom {
  const scale = Math.min(LARGEST, Math.max(1, zoom.scale * factor));
  const by = scale / zoom.scale;
  return { scale, x: point.x - (point.x - zoom.x) * by, y: point.y - (point.y - zoom.y) * by };
}

/** Moves the picture back where an edge of it has come away from the edge of the frame. */
export function held({ scale, x, y }: Zoom, frame: Size, picture: Size): Zoom {
  const fit = Math.min(frame.width / picture.width, frame.height / picture.height);
  const within = (offset: number, length: number, room: number) => {
    const play = Math.max(0, (length * fit * scale - room) / 2);
    return Math.min(play, Math.max(-play, offset)) || 0;
  };
  return { scale, x: within(x, picture.width, frame.width), y: within(y, picture.height, frame.height) };
}
