import { inject, Pipe, type PipeTransform } from '@angular/core';
import { pictureAddress, webAddress } from '../device/web-address';
import { firstText } from '../server/reply';
import { Values } from '../state/values';

/** Tags that only shape a text. Of the others the text stays, except where it is none. */
const harmless = 'b,blockquote,br,dd,div,dl,dt,em,h1,h2,h3,h4,h5,h6,hr,i,li,ol,p,s,small,span,strong,sub,sup,table,tbody,td,th,thead,tr,u,ul';
const noText = 'iframe,math,noembed,noframes,noscript,object,script,select,style,svg,template,textarea,title,xmp';

/** Formatted text from the server, cut down to tags without attributes, and to links and pictures that lead to the web. What other members write has neither. */
export function cleanMarkup(text: unknown, { links = true, site = '' } = {}): string {
  const source = firstText(text);
  if (!/[<&]/.test(source)) return source;
  const { body } = new DOMParser().parseFromString(source, 'text/html');
  for (const element of body.querySelectorAll(noText)) element.remove();
  // Forms go last: as long as they have fields, the names of those hide their own members
  for (const element of [...body.querySelectorAll(':not(form)'), ...body.querySelectorAll('form')]) {
    const isPicture = element.localName === 'img';
    const address = links && webAddress(isPicture ? pictureAddress(element.getAttribute('src'), site) : element.getAttribute('href'));
    const alt = element.getAttribute('alt') ?? '';
    for (const name of element.getAttributeNames()) element.removeAttribute(name);
    if (address && isPicture) Object.assign(element, { src: address, alt, className: 'in-text' });
    else if (address && element.localName === 'a') Object.assign(element, { href: address, target: '_blank', rel: 'noopener' });
    else if (!element.matches(harmless)) unwrap(element);
  }
  return body.innerHTML;
}

function unwrap(element: Element): void {
  while (element.firstChild) element.before(element.firstChild);
  element.remove();
}

/** Bind it to `innerHTML`. */
@Pipe({ name: 'markup' })
export class MarkupPipe implements PipeTransform {
  private readonly site = inject(Values).getBaseUrl();

  transform(text: unknown, options?: { links: boolean }): string {
    return cleanMarkup(text, { ...options, site: this.site });
  }
}
