using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A piece of news; a click opens its page on the web.</summary>
public sealed class NewsItem : Component
{
    const int MostBytes = 2 << 20;
    const float Patience = 10;

    string uRL = "";

    public required Label textLabel;
    public required Picture tx;

    public void Show(string title, string url, string picture)
    {
        (textLabel.Text, uRL) = (title, url);
        Object.Get<Button>()?.Enabled = url != "";
        if (!Uri.TryCreate(picture, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https")) return;
        textLabel.Width -= tx.Width;
        Web.Get(address.AbsoluteUri, Patience, MostBytes).Finished += TakePicture;
    }

    /// <summary>A broken picture leaves its place empty.</summary>
    void TakePicture(WebRequest answer)
    {
        if (!this.IsAlive) return;
        tx.Texture = answer.Error == "" ? Texture.FromPng(answer.Bytes) : null;
        if (tx.Texture is null) Log.Warning($"The news have a bad picture: {answer.Address}");
    }

    public void onClick() => Browser.Open(uRL);
}
