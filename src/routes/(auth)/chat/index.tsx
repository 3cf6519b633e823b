export { ChatInboxScreen as default } from '@/features/chat/inbox/ChatInboxScreen';
