using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Who the player is outside the game, and what can be done there. What stands here with a body is what a platform without a wall
/// or a page of its own does: nothing.
/// </summary>
public interface IPlatform
{
    // ---- who he is ----

    bool isMobile { get; }
    platformType platform { get; }
    string platformName => platform.ToString();

    /// <summary>Stays the same from one run to the next; empty until he is signed in.</summary>
    string playerUID { get; }

    /// <summary>Proves to the game server that he is the one. It is never logged.</summary>
    string secret { get; }

    string sessionKey => "";
    snType sn { get; set; }

    /// <summary>What his account calls him, if it does.</summary>
    string? defaultNickname { get; }

    FriendRecord? playerInfo => null;
    string refSite => "";
    int sex => 0;
    int age => 0;

    /// <summary>The name of a <see cref="LocaleEnum"/>.</summary>
    string locale { get; set; }

    bool isWindowed => true;

    // ---- the program ----

    /// <summary>Signs him in, then sends the message to the receiver.</summary>
    void Init(SceneObject receiver, string method);

    /// <summary>Gets the shop ready.</summary>
    void InitPayments();
    bool isPriceReady { get; }

    void Logout();
    void Restart();
    void ShowRateApp();
    void ShowAppHomepage();

    /// <summary>An address, or "ui_public_url" and "ui_sn_url" for the community's and the publisher's page.</summary>
    void openURL(string text);

    string? GetLocale(string key);

    // ---- social missions and events ----

    SocialQuest socialQuest { get; }
    void missionsFromServer(System.Text.Json.Nodes.JsonObject sq);
    SnMissionDesc[] getMissions();

    /// <param name="index">Counts from 0.</param>
    bool isMissionDone(int index);

    void gotoMission(int id);

    /// <param name="number">Counts from 1, as text.</param>
    void OnMissionDone(string number);

    bool isQuestDone();
    void QuestDone();

    void gotoViralTask(int index, int task);
    bool isViralTaskDone(int index, int task);
    void EventDone(int index, Action? callback);
    ViralEvent getViralEvent(int index);
    bool isViralEventDone(int index, Action<int>? callback);

    // ---- friends ----

    bool canInviteFriends => false;
    void gotoUserByUID(string uid) { }

    /// <summary>Sends the player's friends on the platform, an array of <see cref="FriendRecord"/>, to the receiver.</summary>
    void FillFriendsRating(SceneObject receiver, string method);

    void InviteFrends() { }
    bool checkGroupLink(string home) => true;

    // ---- the wall ----

    bool canPostOnWall => false;
    void TakeScreenshot() { }

    /// <summary>Sends the message to the receiver when the picture is there.</summary>
    void TakeScreenshot(SceneObject receiver, string method) { }

    /// <summary>Shows who plays best.</summary>
    void openRangTable() { }

    void PostLevelUpOnWall(int level) { }
    void PostWeaponOnWall(int weapon) { }
    void PostWeaponSkinOnWall(int weapon) { }
    void PostItemOnWall(int item) { }
    void PostSpecOnWall(int item) { }
    void PostSkinOnWall(int skin) { }
    void PostClothesOnWall(int clothes) { }
    void PostMissionOnWall(int mission) { }
    void PostBonusOnWall() { }

    /// <param name="maps">How many maps of his own the player can keep now.</param>
    void PostMapSlot(int maps) { }
}
