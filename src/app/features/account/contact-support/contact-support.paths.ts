export const contactSupportPath = '/v1/mobileApp/contactSupport';
