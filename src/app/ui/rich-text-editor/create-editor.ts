import { Editor } from '@tiptap/core';
import Placeholder from '@tiptap/extension-placeholder';
import StarterKit from '@tiptap/starter-kit';
import { separateCells } from './separate-cells';

interface EditorOptions {
  element: HTMLElement;
  content: string;
  editable: boolean;
  getAttributes: () => Record<string, string>;
  getPlaceholder: () => string;
}

/** Only this file brings in the editor itself; it is loaded with the first field that needs one. */
export function createEditor({ getAttributes, getPlaceholder, ...options }: EditorOptions): Editor {
  return new Editor({
    ...options,
    extensions: [
      StarterKit.configure({
        // Somebody who clicks into a link wants to write there.
        link: { openOnClick: false },
        // It would change texts that end in a list as soon as they get the focus.
        trailingNode: false,
      }),
      Placeholder.configure({ placeholder: getPlaceholder }),
    ],
    editorProps: { attributes: getAttributes, transformPastedHTML: separateCells },
  });
}
