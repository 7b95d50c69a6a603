namespace Vantor.Game;

// Every declared text by its own name; a locale file replaces them. Lists are indexed by the catalogue numbers of what they name.
public static partial class Localize
{
    public static string
        mode_lock = "", no = "", yes = "", ok = "", ui_dev = "", dialog_cancel = "", ui_game_will_start = "", ui_wait_load_map = "",
        onl_unknown_map = "", onl_players_online = "", daily_tip = "", is_one_day = "", is_one_week = "", is_one_mounth = "",
        is_two_weeks = "", ui_newleader = "", ui_leaderhaveknife = "", ui_youleader = "", ui_oneminforend = "", ui_secforend = "",
        is_unlimit = "", no_money = "", is_reload = "", is_time_left = "", is_days_left = "", is_hours_left = "", is_max = "",
        is_min_level_to_buy = "", is_ammo_info = "", is_initial_ammo = "", ui_quit_sure = "", ui_endbattleexittomenu = "", vip_info = "",
        player_level = "", xp_next = "", is_no_item = "", items = "", itema = "", item = "", sec = "", BCS_end_round = "",
        BCS_endGame_timeout = "", BCS_endGame_noSuvivours = "", BCS_endGame_gameOver = "", BCS_endGame_lostConnection = "",
        BCS_endGame_tryAgain = "", BCS_disable_miscrophone = "", BCS_to_speak_press = "", BCS_enable_microphone = "",
        BCS_then_press_allow = "", BCS_get_VIP_to_speak = "", BCS_exp = "", BCS_choose_team = "", score = "", BCS_enter = "",
        ui_loading = "", BCS_speak_then_release = "", BCS_speaker_disabled = "", howto_play = "", howto_walk = "", howto_placeCube1 = "",
        howto_removeCube1 = "", howto_inventory = "", howto_savemap = "", howto_chat = "", howto_fullscreen = "", howto_options = "",
        params_health = "", params_armor = "", param_speed = "", param_defend = "", player_joined = "", server_error = "",
        opt_empty_screen = "", connect_failed = "", create_room_failed = "", ps_press_for_respawn = "", ps_touch_for_respawn = "",
        ps_you_dead_try_again = "", ps_survival_dead = "", ps_survival_if_VIP = "", ps_use_vita_water = "",
        ps_press_for_use_vita_water = "", ps_before_respawn_secs = "", ps_health_and_armor_restored = "", ss_loading = "",
        social_tell_friends = "", social_menu = "", social_invite_friends = "", social_group = "", social_invite_num_friends = "",
        social_tell_about_game = "", social_install_game = "", trig_mission_exit = "", plazm_grenade_gun = "", seconds = "", secondu = "",
        secondy = "", minutes = "", minutu = "", minuty = "", monsters = "", monstra = "", monstru = "", viral_title = "",
        player_exit = "", need_bullets_nothing = "", need = "", to_drive_press = "", no_place_to_drive = "", press_to_end_drive = "",
        social_folow_fanpage = "", you_killed = "", you_was_killed_by = "", killed = "", to_next_round_last = "", shooter_end_battle = "",
        dead_by_nature = "", dead_himself = "", dead_by_zombie = "", he_saved = "", you_saved = "", he_saved_you = "", headshot = "",
        offer_title = "", sale_title = "", offer_open_shop = "", offer_open_bank = "", you_have_flag = "", your_flag_captured = "",
        flag_has_been_captured = "", takes_flag = "", dropped_flag = "", flag = "", cant_take_flag_no_players = "",
        you_returned_flag = "", your_team_is = "", frags_killed = "", zombies_killed = "", ui_clantypeinfo = "", ui_errorclanmaxtag = "",
        mission_done = "", need_level = "", no_weapon_upgrade = "", playerLevel = "", needParamsToBuy1 = "", needParamsToBuyLevel = "",
        Unlock = "", Upgrade = "", bcs_respawn_in = "", ms_lock = "", ms_unlock = "", nick_taken = "", BCS_press_pickup = "",
        BCS_touch_pickup = "", BCS_press_disarm = "", BCS_touch_disarm = "", ui_locked = "", clan_url_default = "", clan_fail_new = "",
        ys_delete = "", ui_inputnametag = "", ui_tagbusy = "", ui_startlobby = "", ui_orderyes = "", ui_orderlimit = "",
        ui_ihaveclan = "", ui_opencasepaid = "", ui_gametypeservers = "", ui_gametypeplayers = "", ui_chooseserverbutton = "",
        ui_competwaitplayers = "", ui_competstartplayers = "", ui_buy_for = "", ui_profileplaytime = "", ui_close = "";

    public static string ui_playerRating = "Ваш рейтинг: {0}";
    public static string pack = "Pack";
    public static string bombPlanted = "bombPlanted";
    public static string bombDisarmed = "bombDisarmed";
    public static string BCS_blue_win = "Победили синие";
    public static string BCS_red_win = "Победили красные";
    public static string disarm_msg = "Осталось {0:0} секунд";
    public static string plant_msg = "Осталось {0:0} секунд";
    public static string social_rate = "Оценить";
    public static string findClan = "findClan";
    public static string createForX = "Создать за {0}";
    public static string clan_war_wait = "Wait players";
    public static string domination_wait = "Hold for {0} sec";
    public static string domination_done = "Dominated!";
    public static string ui_loading_bundles = "Downloading {0}/{1} KiB";
    public static string update_app = "Please update app!";
    public static string restart_app = "Please restart app";
    public static string lagger = "You ping is too HIGH";
    public static string ui_gametypewait = "Wait: {0}";
    public static string ui_loading_profile = "Autorizing";
    public static string ui_loading_data = "Loading Profile";
    public static string link_error = "Connection error: {0}";

    public static string[]
        BonusTypeStr = [], MissionType = [], TaskType = [], ItemsTypes = [], ClothesType = [], monsterName = [], gameItemsNames = [],
        gameItemsDesc = [], specItemsName = [], specItemsDesc = [], RankName = [], advices = [], gameTypeStr = [], buildinMapName = [],
        teamName = [], graphStrs = [], weaponNames = [], weaponSkinNames = [], weaponSkinDesc = [], clothesName = [], skinName = [],
        bulletsNames = [], strTutor = [], miniStrTutor = [], mission_name = [], winner_place = [], flag_color_name = [], bonusName = [],
        ui_clantype = [], weapon_upgrade_name = [], ui_infoarmor = [], ui_infoarmorperk = [], ui_persarmorlocal = [],
        ui_persperklocal = [], ui_rarelabel = [];

    public static string[] task_name = ["", "", "", "", "", "", ""];
    public static string[] DailyTask = ["Убить", "Убить из {0}", "Убить в голову", "Убить в голову из {0}", "Убить взрывом"];
    public static string[] ui_localeNames = ["en_US", "ru_RU", "pt_PT", "fr_FR"];
}
