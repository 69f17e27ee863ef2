/*
 * Tests how IconsService shares its requests, with Angular's HTTP testing backend in place of the
 * network: a drawing that has arrived is kept, a failure is not.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { IconsService } from './icons.service';

describe('IconsService', () => {
  const path = '/assets/icons/crown.svg';
  let service: IconsService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    service = TestBed.inject(IconsService);
    http = TestBed.inject(HttpTestingController);
  });

  it('fetches a drawing once, also when whoever asked first is gone', () => {
    const drawings: string[] = [];
    // This caller leaves before the answer. The request must outlive it, since expectOne below
    // fails if the second caller starts another.
    service.getIcon('crown').subscribe().unsubscribe();
    service.getIcon('crown').subscribe((svg) => drawings.push(svg));
    http.expectOne(path).flush('<svg/>');
    service.getIcon('crown').subscribe((svg) => drawings.push(svg));
    http.expectNone(path);
    expect(drawings).toEqual(['<svg/>', '<svg/>']);
  });

  it('tries a failed drawing again for the next caller', () => {
    service.getIcon('crown').subscribe();
    http.expectOne(path).flush('', { status: 503, statusText: '' });
    service.getIcon('crown').subscribe();
    // The earlier expectOne took the failed request off the list, so this one matches only if a
    // new request was made.
    http.expectOne(path);
  });
});
