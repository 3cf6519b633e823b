export { CreateFeedbackTicketPage as default } from '@/features/chat/feedback/CreateFeedbackTicketPage';
