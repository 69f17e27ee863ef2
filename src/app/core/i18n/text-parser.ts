import { Injectable } from '@angular/core';
import { TranslateDefaultParser } from '@ngx-translate/core';

/** What somebody has left empty is empty in a text too, where the library would write "null" or a placeholder. */
@Injectable()
export class TextParser extends TranslateDefaultParser {
  protected override formatValue(value: unknown): string | undefined {
    return super.formatValue(value ?? '');
  }
}
