/*
 * Links the engine's text fields to the host's keyboard, with one request open at a time.
 */
import { setTextInputHost, type TextInputRequest } from '../../engine';
import { app } from './app';

const LONGEST_TEXT = 500;

/** Texts are typed on the host's own keyboard, which shows them above itself; the field on the stage follows. */
export function useKeyboard(): void {
  let open: TextInputRequest | null = null;
  const type = ({ value }: { value: string }) => open?.onInput(value);
  // `open` is emptied before `onDone` runs, so a second call finds nothing and each request is
  // finished once.
  const close = () => {
    const request = open;
    open = null;
    request?.onDone();
  };
  app.onKeyboardInput(type);
  app.onKeyboardConfirm(type);
  app.onKeyboardComplete((event) => {
    type(event);
    close();
  });
  setTextInputHost({
    open(request) {
      // A field still open is finished before the new one takes its place.
      close();
      open = request;
      app.showKeyboard({
        defaultValue: request.text,
        maxLength: request.maxLength || LONGEST_TEXT,
        multiple: request.multiline,
        confirmHold: false,
        confirmType: 'done',
        fail: close,
      });
      return {
        close() {
          // An old handle must not close the keyboard of a newer request.
          if (open !== request) return;
          app.hideKeyboard({});
          close();
        },
      };
    },
  });
}
