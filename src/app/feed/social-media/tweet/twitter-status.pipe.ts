import { inject, Pipe, PipeTransform } from '@angular/core';
import { EnvironmentService } from '@core/services/environment.service';
import { Tweet } from '../social-media.models';

/** A tweet's text as HTML, with links for what the network has marked in it. To be cleaned where it is shown. */
@Pipe({ name: 'twitterStatus' })
export class TwitterStatusPipe implements PipeTransform {
  private readonly site = inject(EnvironmentService).SOCIAL_SITE_URLS.twitter;

  transform({ full_text, entities, extended_entities }: Tweet): string {
    const { hashtags, urls, user_mentions, symbols } = entities;
    const onSite = (sign: string, path: string, name: string): [string, string] => [
      sign + name,
      link(this.site + path + encodeURIComponent(name), sign + name),
    ];
    const replacements = [
      ...(hashtags ?? []).map(({ text }) => onSite('#', '/hashtag/', text)),
      ...(urls ?? []).map(({ url, display_url }) => [url, link(url, display_url)]),
      ...(user_mentions ?? []).map(({ screen_name }) => onSite('@', '/', screen_name)),
      ...(symbols ?? []).map(({ text }) => onSite('$', '/search?q=', text)),
      // Pictures and videos show below the text.
      ...(extended_entities?.media ?? []).map(({ url }) => [url, '']),
    ];
    // By a function, for which a dollar sign has no meaning.
    return replacements.reduce(
      (html, [found, replacement]) => html.replace(found, () => replacement),
      full_text,
    );
  }
}

function link(address: string, text: string): string {
  return `<a href="${address.replaceAll('"', '%22')}">${text.replaceAll('<', '&lt;')}</a>`;
}
