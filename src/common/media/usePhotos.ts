import { useEffect, useRef, useState } from 'react';
import { toast, toastSuccess } from '@/common/dialog';
import type { Hold } from '@/common/hooks';
import type { Wire } from '@/core/types';
import type { PickedFile } from '@/platform/picker';
import { pictureAddress } from './addresses';
import {
  compressed,
  type PhotoOptions,
  pickPhoto,
  type UploadProgress,
  type UploadTarget,
  uploadBatch,
} from './photos';

export interface PhotosOptions<Photo> {
  photos: Photo[];
  /** The whole new list, after each arrival and each removal. */
  onChange: (photos: Photo[]) => void;
  target: UploadTarget;
  /** What the list keeps of an upload's reply; the reply itself when absent. */
  toPhoto?: (uploaded: Wire) => Photo;
  /** What tells photos apart, their address when absent. None is added twice; equal ones are removed together. */
  identity?: (photo: Photo) => unknown;
  /** How many the list may hold. */
  most?: number;
  /** Several can be picked at once. */
  several?: boolean;
  /** Only the album, videos, cropping. Photos are `compressed` unless this says otherwise. */
  pick?: PhotoOptions;
  /** Said when a whole batch has arrived. */
  done?: string;
  /** From `useHeldWork` or a form: its save waits for the uploads. */
  hold?: Hold;
  /** True from the press on "add" until the pick has come to nothing or the last upload has ended. */
  onBusy?: (busy: boolean) => void;
}

/** As many as phones let the user pick at once. */
const AT_ONCE = 99;

/**
 * Adds to a list of photos while the user goes on with the form. A second batch waits for the first; what hasn't
 * arrived when the form closes is dropped.
 */
export function usePhotos<Photo>(options: PhotosOptions<Photo>) {
  const latest = useRef(options);
  latest.current = options;
  const [progress, setProgress] = useState<UploadProgress>();
  const [stoppedAt, setStoppedAt] = useState<number>();
  /** Picked, and not yet in the list. */
  const [coming, setComing] = useState(0);
  const [state] = useState(() => ({ closed: false, picking: false, steps: 0, queue: Promise.resolve('') }));
  useEffect(() => {
    state.closed = false;
    return () => {
      state.closed = true;
    };
  }, [state]);

  const same = (one: Photo, other: Photo) => {
    const identity = latest.current.identity ?? (pictureAddress as (photo: Photo) => unknown);
    return one === other || (!!identity(one) && identity(one) === identity(other));
  };
  const change = (photos: Photo[]) => {
    // The next change may come before this one is drawn.
    latest.current = { ...latest.current, photos };
    latest.current.onChange(photos);
  };
  const whileBusy = async (step: () => Promise<unknown>) => {
    if (++state.steps === 1) latest.current.onBusy?.(true);
    await step();
    if (--state.steps === 0 && !state.closed) latest.current.onBusy?.(false);
  };

  const send = async (files: PickedFile[]) => {
    let left = files.length;
    const refusals = await uploadBatch<Wire>(files, latest.current.target, {
      isOver: () => state.closed,
      onProgress: setProgress,
      onUploaded: (uploaded) => {
        const { photos, toPhoto } = latest.current;
        const photo: Photo = toPhoto ? toPhoto(uploaded) : uploaded;
        if (!photos.some((other) => same(other, photo))) change([...photos, photo]);
        left -= 1;
        setComing((count) => count - 1);
      },
    });
    if (state.closed) return '';
    setProgress(undefined);
    setStoppedAt(refusals ? 1 - left / files.length : undefined);
    setComing((count) => count - left);
    if (refusals) toast(refusals);
    else if (latest.current.done) toastSuccess(latest.current.done);
    return refusals;
  };

  const room = (options.most ?? Number.POSITIVE_INFINITY) - options.photos.length - coming;

  /** Asks for photos and sends them. `more` is for a screen with a menu of its own: `add({ source: 'camera' })`. */
  const add = (more?: PhotoOptions) =>
    whileBusy(async () => {
      if (state.picking) return;
      state.picking = true;
      const most = options.several ? Math.min(room, AT_ONCE) : 1;
      const onChosen = () => latest.current.hold?.(picking.then(() => true));
      const picking = pickPhoto({ ...compressed, most, ...options.pick, ...more, onChosen });
      const files = await picking;
      state.picking = false;
      if (files.length === 0 || state.closed) return;
      setComing((count) => count + files.length);
      state.queue = state.queue.then(() => send(files));
      latest.current.hold?.(state.queue.then((refusals) => refusals || true));
      await state.queue;
    });

  return {
    add,
    remove: (photo: Photo) => change(latest.current.photos.filter((other) => !same(other, photo))),
    isFull: room <= 0,
    /** There while a batch runs. */
    progress,
    /** After a batch with a refusal: the share of it that arrived. */
    stoppedAt,
  };
}
