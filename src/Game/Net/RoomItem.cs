using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A room in a list: what is played there, which friends are in it, how full it is, and whether it asks for a password.</summary>
public sealed class RoomItem : Component
{
    public required Label title, nnplayers, friends;
    public required EntryPicture mode;
    public required SceneObject locked;

    public OnlineManager.RoomsInfo room { get; private set; } = new();

    /// <param name="picture">Stands for what is played there.</param>
    public void Show(OnlineManager.RoomsInfo shown, string picture)
    {
        room = shown;
        title.Text = shown.Title;
        nnplayers.Text = shown.maxPlayers > 0 ? $"{shown.players}/{shown.maxPlayers}" : $"{shown.players}";
        friends.Text = string.Join(", ", shown.friendsIds.Select(static id => Markup.Strip(Zolt.OH?.FriendID(id)?.name ?? "")).Where(name => name != title.Text));
        mode.Show("Assets2", picture);
        locked.ActiveSelf = shown.AsksForPassword;
    }
}
