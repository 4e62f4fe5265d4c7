import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { PageTypeEnum } from '../../core/constants/enums';
import { PageStateService } from '../../core/page-state/page-state.service';
import { EmptyScreenComponent } from './empty-screen.component';

function open(type: PageTypeEnum) {
  const fixture = TestBed.createComponent(EmptyScreenComponent);
  fixture.componentRef.setInput('type', type);
  fixture.componentRef.setInput('isEmpty', true);
  fixture.componentRef.setInput('bc', 'ABC123');
  fixture.detectChanges();
  return { fixture, page: fixture.nativeElement as HTMLElement };
}

describe('EmptyScreenComponent', () => {
  const navigateRoot = vi.fn();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideTranslateService(),
        { provide: NavController, useValue: { navigateRoot } },
      ],
    });
  });

  it('hands an unpaid booking of a traveller without a card to the payment pages', () => {
    open(PageTypeEnum.PENDING_PAYMENT).page.querySelector('ion-button')!.click();
    expect(TestBed.inject(PageStateService).storage).toEqual({
      dataSsr: {
        customerNumber: '-',
        Signature: '',
        IsHxfrPromo: false,
        OrgCode: undefined,
        RecordLocator: 'ABC123',
        IsPackageInc: false,
        IsInsurance: false,
        IncAmount: 25000,
        ssrSegments: [],
      },
      dataBooking: undefined,
      dataSummary: undefined,
      journeyStationDetailItem: [],
      recordLocator: 'ABC123',
    });
    expect(navigateRoot).toHaveBeenCalledWith(
      '/members/book/payment',
      expect.objectContaining({ replaceUrl: true }),
    );
  });

  it('keeps the language it was opened in, and follows a change of its kind', () => {
    const translate = TestBed.inject(TranslateService);
    const line = 'template.empty.mealempty.label.line1';
    translate.setTranslation('en-US', { [line]: 'No meals' });
    translate.setTranslation('id-ID', { [line]: 'Tidak ada makanan' });
    translate.use('en-US');

    const { fixture, page } = open(PageTypeEnum.TRACKING);
    const heading = () => page.querySelector('h2')!.textContent;
    expect(heading()).toBe('Your book number not found for tracking');
    fixture.componentRef.setInput('type', PageTypeEnum.MEALS_EMPTY);
    fixture.detectChanges();
    translate.use('id-ID');
    fixture.detectChanges();
    expect(heading()).toBe('No meals');
  });
});
