const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;

/** Whether the service can know a meal under this id: provisional ones are the phone's own. */
export const isMealId = (id: string | undefined): id is string => id !== undefined && UUID.test(id);
