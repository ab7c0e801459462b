import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ChatbotService } from './chatbot.service';
import { WhatsappMessageTexts } from './constants/assistant-texts';

@Component({ template: '' })
class Page {}

it('leads back from the assistant to the former page, also after two quick taps', async () => {
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Page }])] });
  const router = TestBed.inject(Router);
  const chat = TestBed.inject(ChatbotService);
  await router.navigateByUrl('/intranet/store');
  chat.setMessageData(WhatsappMessageTexts.SPECIAL_OFFER);
  await router.navigateByUrl('/intranet/chatbot');
  chat.setMessageData(WhatsappMessageTexts.SPECIAL_OFFER); // its page is still sliding in
  chat.backToPage();
  await vi.waitFor(() => expect(router.url).toBe('/intranet/store'));
});
