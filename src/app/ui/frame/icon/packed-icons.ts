/** The icons of the small fonts, written by tools/icons/pack.mjs. */
export const PACKED_ICONS: ReadonlySet<string> = new Set(
  `account_circle add admin_panel_settings apps archive assignment badge block book bookmark business
call camera campaign cancel card_giftcard chat chat_bubble check check_circle chevron_left
chevron_right clear close cloud_upload code contact_page contacts content_copy content_paste create
dashboard date_range delete description details done download dynamic_feed edit edit_notifications
email emoji_events error event event_note exit_to_app expand expand_less expand_more explore
facebook favorite feed feedback file_download file_upload filter filter_alt filter_list folder
format_line_spacing forum grid_on group groups handshake height help highlight_off home
hourglass_empty how_to_vote html http image info input insert_drive_file ios_share
keyboard_arrow_down keyboard_arrow_left keyboard_arrow_right keyboard_arrow_up label language launch
light link list live_tv local_activity local_library location_on login logout lunch_dining map
mark_email_read menu menu_book menu_open message mode more more_horiz mouse nature navigation
newspaper note notes notifications notifications_active ondemand_video pageview password pending
people perm_contact_calendar person phone photo_camera photo_library picture_in_picture_alt place
play_circle policy poll public qr_code_2 question_answer quiz radio recent_actors refresh
remove_circle_outline restaurant schedule science search send settings share slideshow smart_display
snapchat speaker sports_esports star start storage store storefront stream style subscriptions
support sync_problem tab tag textsms timer title today token unarchive upcoming update video_library
videocam videocam_off view_agenda visibility visibility_off voice_chat volume_off warning
waving_hand wifi wifi_off work workspace_premium`.split(/\s/),
);
