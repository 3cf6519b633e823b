/** The names of the service's permission model, by area. */
export const Capabilities = {
  Photocard: {
    Read: 'photocard.read',
    Create: 'photocard.create',
    Update: 'photocard.update',
    Delete: 'photocard.delete',
    CreateProposal: 'photocard.create_proposal',
    DeleteProposal: 'photocard.delete_proposal',
    Publish: 'photocard.publish',
  },
  AdminOffice: {
    Access: 'admin_office.access',
  },
  Moderation: {
    Inbox: 'moderation.inbox',
  },
} as const;
