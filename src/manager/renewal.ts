import { type Act, ask } from './act';
import { session } from './network/session';

/**
 * Asks for what a push says has changed: one question at a time, however many pushes come, and once more for what changed
 * while it was answered.
 */
export function renewal(request: Act): () => void {
  let asking: number | null = null;
  let isStale = false;
  const renew = () => {
    isStale = asking === session.number;
    if (isStale) return;
    const now = session.number;
    asking = now;
    ask({
      ...request,
      quiet: true,
      end: () => {
        if (asking !== now) return;
        asking = null;
        if (isStale) renew();
      },
    });
  };
  return renew;
}
