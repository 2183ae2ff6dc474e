/*
 * Spreads pipeline steps over a pool of worker threads and gives a promise for each. A call to
 * `run` queues its task and calls `next`, which pairs the oldest task with a worker. The worker's
 * answer settles the promise, frees the worker and calls `next` again, so the queue drains itself.
 */
import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import type { Steps } from './worker';

interface Task {
  name: string;
  message: { step: keyof Steps; plan: unknown };
  done: () => void;
  failed: (error: Error) => void;
}

/** Worker threads that take the next task as soon as they are free. */
export class Crew {
  private waiting: Task[] = [];
  private idle: Worker[] = [];
  private workers: Worker[] = [];

  constructor(private shared: { fonts: string[] }) {}

  run<S extends keyof Steps>(step: S, plan: Parameters<Steps[S]>[0], name: string): Promise<void> {
    return new Promise((done, failed) => {
      this.waiting.push({ name, message: { step, plan }, done, failed });
      this.next();
    });
  }

  dismiss(): void {
    for (const worker of this.workers) worker.terminate();
  }

  private next(): void {
    const task = this.waiting[0];
    // A free worker is reused before a new one is started; with no task waiting, none is taken or
    // hired.
    const worker = task && (this.idle.pop() ?? this.hire());
    if (!worker) return;
    // Removed only once a worker is found; until then the task keeps its place at the front.
    this.waiting.shift();
    // One by one: a worker that loses all its listeners at once never hears a message again.
    const answered = (error: string | null) => {
      worker.off('error', broke);
      if (error) task.failed(new Error(`${task.name}: ${error}`));
      else task.done();
      this.idle.push(worker);
      this.next();
    };
    const broke = (error: unknown) => {
      worker.off('message', answered);
      task.failed(new Error(`${task.name}: ${error}`));
    };
    worker.once('message', answered);
    worker.once('error', broke);
    worker.postMessage(task.message);
  }

  private hire(): Worker | undefined {
    if (this.workers.length >= availableParallelism()) return;
    const worker = new Worker(new URL('./worker.mjs', import.meta.url), { workerData: this.shared });
    this.workers.push(worker);
    return worker;
  }
}
