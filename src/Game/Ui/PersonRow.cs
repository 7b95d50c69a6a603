using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A player in a list: his league, his name and what the list tells of him.</summary>
public sealed class PersonRow : Component
{
    int rating = -1;

    public required Picture league;
    public required Label title, note, score;

    /// <summary>Marks the player himself.</summary>
    public required SceneObject own;

    /// <summary>Whom the row shows, by his number on the platform.</summary>
    public string uid = "";

    /// <param name="name">As he wrote it.</param>
    /// <param name="rating">Chooses the picture of his league.</param>
    public void Show(string uid, string name, string note, string score, int rating, bool isOwn = false)
    {
        (this.uid, this.rating) = (uid, Math.Max(rating, 0));
        (title.Text, this.note.Text, this.score.Text) = (Markup.Strip(name), note, score);
        own.ActiveSelf = isOwn;
        ShowLeague();
    }

    protected override void OnEnable() => ShowLeague();

    void onAssetsLoaded(int number) => ShowLeague();

    void ShowLeague()
    {
        if (rating >= 0) league.Texture = Zolt.RM.ligaTexForRating(rating);
    }
}
