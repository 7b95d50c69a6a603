using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A player in a list: his league or another picture, his name, and what the list tells of him.</summary>
public sealed class PersonRow : Component
{
    const int NoRating = -1;

    int rating = NoRating;
    string picture = "";

    public required Picture league;
    public required Label title, note, score;

    /// <summary>Marks the player himself.</summary>
    public required SceneObject own;

    /// <summary>Whom the row shows, by his name on the platform.</summary>
    public string uid = "";

    /// <summary>Chooses the picture of his league.</summary>
    public int Rating
    {
        set
        {
            rating = Math.Max(value, 0);
            ShowPicture();
        }
    }

    /// <summary>Another picture from "Assets2", such as a medal's.</summary>
    public string Sign
    {
        set
        {
            picture = value;
            ShowPicture();
        }
    }

    public void Show(string uid, string name, string note, string score, bool isOwn = false)
    {
        this.uid = uid;
        (title.Text, this.note.Text, this.score.Text) = (Markup.Strip(name), note, score);
        own.ActiveSelf = isOwn;
    }

    protected override void OnEnable() => ShowPicture();

    [Hears(Messages.BundleLoaded)]
    void ShowPicture()
    {
        if (picture != "") league.Texture = ResourceManager.LoadAsset<Texture>(picture);
        else league.Texture = rating == NoRating ? null : Zolt.RM.ligaTexForRating(rating);
    }
}
