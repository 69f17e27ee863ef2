import { HttpErrorResponse } from '@angular/common/http';

/** Whether the server has looked at a scanned code and knows nothing of it: any other failure isn't the code's. */
export function isCodeRefused({ status }: HttpErrorResponse): boolean {
  return status >= 400 && status < 500 && status !== 429;
}
