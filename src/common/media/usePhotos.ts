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

export interface PhotosOptions<Photo extends object> {
  /** Objects, since that is what uploads add: convert a list of URLs. */
  photos: Photo[];
  /** Called with the new list after each upload and each removal. */
  onChange: (photos: Photo[]) => void;
  target: UploadTarget;
  /** Converts the response of an upload to an entry of the list; by default unchanged. */
  toPhoto?: (uploaded: Wire) => Photo;
  /** Identifies a photo; by default its URL. Duplicates are not added, and are removed together. */
  identity?: (photo: Photo) => unknown;
  /** The maximum number of photos. */
  most?: number;
  /** Lets the user choose several at once. */
  several?: boolean;
  /** Options for choosing, such as only the album, videos, or cropping. Photos are `compressed` by default. */
  pick?: PhotoOptions;
  /** The toast after a successful batch. */
  done?: string;
  /** From `useHeldWork` or a form: makes its save wait for the uploads. */
  hold?: Hold;
  /** Called with true when the user starts to add photos, and with false once all are uploaded or none was chosen. */
  onBusy?: (busy: boolean) => void;
}

/** The maximum that phones let the user choose at once. */
const AT_ONCE = 99;

/** Uploads photos to a list in the background, one batch after the other. Unmounting cancels the rest. */
export function usePhotos<Photo extends object>(options: PhotosOptions<Photo>) {
  const latest = useRef(options);
  latest.current = options;
  const [progress, setProgress] = useState<UploadProgress>();
  const [stoppedAt, setStoppedAt] = useState<number>();
  /** The number of photos that were chosen but are not yet in the list. */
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
    // The next change may come before the next render.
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

  /** Lets the user choose and upload photos. `more` is for a screen with its own menu: `add({ source: 'camera' })`. */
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
    /** Undefined unless a batch is being uploaded. */
    progress,
    /** After a batch with failures: the share that was uploaded. */
    stoppedAt,
  };
}
