/*
 * Draws the format buttons for the editor it is given and keeps their pressed state in step with
 * it. A table of tools drives the template, and an effect listens to the editor's transactions and
 * puts the active tools into a signal. A click runs the tool's own command or, for the link, opens
 * a dialog and changes the text after the answer. Without an editor the buttons are disabled, so a
 * click can rely on `editor()!`.
 */
import { Component, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChainedCommands, Editor } from '@tiptap/core';
import { DialogService } from '@core/dialogs/dialog.service';
import { IconComponent } from '@ui/frame/icon/icon.component';

interface Tool {
  /** The editor's name of the format. */
  name: string;
  icon: string;
  label: string;
  /** A link needs an address first. */
  toggle?: (chain: ChainedCommands) => ChainedCommands;
}

const GROUPS: Tool[][] = [
  [
    { name: 'bold', icon: 'format_bold', label: 'RICH_TEXT_BOLD', toggle: (chain) => chain.toggleBold() },
    {
      name: 'italic',
      icon: 'format_italic',
      label: 'RICH_TEXT_ITALIC',
      toggle: (chain) => chain.toggleItalic(),
    },
    {
      name: 'underline',
      icon: 'format_underlined',
      label: 'RICH_TEXT_UNDERLINE',
      toggle: (chain) => chain.toggleUnderline(),
    },
    {
      name: 'strike',
      icon: 'strikethrough_s',
      label: 'RICH_TEXT_STRIKE',
      toggle: (chain) => chain.toggleStrike(),
    },
  ],
  [
    {
      name: 'orderedList',
      icon: 'format_list_numbered',
      label: 'RICH_TEXT_ORDERED_LIST',
      toggle: (chain) => chain.toggleOrderedList(),
    },
    {
      name: 'bulletList',
      icon: 'format_list_bulleted',
      label: 'RICH_TEXT_BULLET_LIST',
      toggle: (chain) => chain.toggleBulletList(),
    },
  ],
  [{ name: 'link', icon: 'link', label: 'RICH_TEXT_LINK' }],
];

/** The buttons of an `ov-rich-text-editor`: `<ov-rich-text-toolbar [editor]="field.editor()" />`. */
@Component({
  selector: 'ov-rich-text-toolbar',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (group of groups; track $index) {
      <div>
        @for (tool of group; track tool.name) {
          <button
            type="button"
            [disabled]="!editor()"
            [attr.aria-label]="tool.label | translate"
            [attr.aria-pressed]="active().includes(tool)"
            (mousedown)="$event.preventDefault()"
            (click)="use(tool, editor()!)"
          >
            <ov-icon [name]="tool.icon" />
          </button>
        }
      </div>
    }
  `,
  styleUrl: './rich-text-toolbar.component.scss',
})
export class RichTextToolbarComponent {
  private readonly dialogs = inject(DialogService);

  readonly editor = input<Editor>();

  protected readonly groups = GROUPS;
  /** The formats at the caret. */
  protected readonly active = signal<Tool[]>([]);

  constructor() {
    // Runs again when another editor comes in: the cleanup takes the listener off the old one
    // first, which needs the very same `follow` function.
    effect((onCleanup) => {
      const editor = this.editor();
      // Keeps the objects of `GROUPS` themselves, since the template looks them up with
      // `includes`, which compares by identity.
      const follow = () => this.active.set(GROUPS.flat().filter(({ name }) => editor?.isActive(name)));
      editor?.on('transaction', follow);
      onCleanup(() => editor?.off('transaction', follow));
    });
  }

  /**
   * The focus goes back to the text before the command, as a button reached by keyboard has taken
   * it.
   */
  protected use({ toggle }: Tool, editor: Editor): void {
    if (toggle) toggle(editor.chain().focus()).run();
    else this.editLink(editor);
  }

  /** An empty address takes the link away. */
  private editLink(editor: Editor): void {
    const value = editor.getAttributes('link')['href'] as string | undefined;
    this.dialogs
      .askForText(
        { title: 'RICH_TEXT_LINK', message: 'RICH_TEXT_LINK_ADDRESS' },
        { name: 'href', type: 'url', value },
      )
      .subscribe((typed) => {
        // The editor may be gone by the time the dialog is answered.
        if (editor.isDestroyed) return;
        const address = typed.trim();
        // With the caret inside a link, the whole link is changed or removed, not just the
        // selected piece.
        const chain = editor.chain().focus().extendMarkRange('link');
        if (!address) return void chain.unsetLink().run();

        const href = /^(https?|mailto|tel):/i.test(address) ? address : `https://${address}`;
        // Without a link or a selection there is no text to mark, so the typed address itself
        // becomes the linked text.
        if (value || !editor.state.selection.empty) chain.setLink({ href }).run();
        else
          chain
            .insertContent({ type: 'text', text: address, marks: [{ type: 'link', attrs: { href } }] })
            .run();
      });
  }
}
