namespace Vantor.Engine;

/// <summary>
/// A file or bundle by address, taken from the cache if that holds the wanted version. A routine can wait for it once it
/// has been sent.
/// </summary>
public sealed class Download : IWait
{
    readonly string cacheFile;
    readonly Hash128 digest;
    WebRequest? request;
    Bundle? bundle;
    float sentAt;

    /// <param name="name">what the cache calls it</param>
    /// <param name="digest">what the content must hash to, if that is known</param>
    public Download(string name, string address, Hash128 version, Hash128 digest = default)
    {
        (Name, Address) = (name, address);
        this.digest = digest;
        Cached = DownloadCache.Has(name, version);
        cacheFile = DownloadCache.Folder.Length > 0 ? DownloadCache.FileOf(name, version) : "";
    }

    /// <summary>Seconds by which every download comes later than it could: a switch for tests of late arrival.</summary>
    public static float Delay { get; set; }

    public string Name { get; }
    public string Address { get; }

    /// <summary>The wanted version was there when the download was created.</summary>
    public bool Cached { get; }

    public bool Done { get; private set; }

    /// <summary>Empty after a success.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The server was not reached, or hung up.</summary>
    public bool NoAnswer => request is { NoAnswer: true };

    public long Expected => request?.Expected ?? 0;
    public long Received => request?.Received ?? 0;
    public float Progress => Done ? 1 : request?.Progress ?? 0;
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The downloaded bundle, opened the first time it is asked for; none if the content is no bundle.</summary>
    public Bundle? Bundle => bundle ??= Bytes.Length > 0 ? Assets.Open(Name, Bytes, passing: true) : null;

    bool IWait.KeepWaiting => !Done;

    public Download Send()
    {
        sentAt = Time.Real;
        if (Cached) Runtime.Beside(() => DownloadCache.Read(cacheFile), TakeCached);
        else Fetch();
        return this;
    }

    void TakeCached(byte[]? content)
    {
        if (content is null) Fetch();
        else Finish(content, "");
    }

    void Fetch()
    {
        request = Web.Get(Address);
        request.Finished += TakeAnswer;
    }

    void TakeAnswer(WebRequest answer)
    {
        if (answer.Error.Length > 0)
        {
            Finish([], answer.Error);
            return;
        }
        Runtime.Beside(() => Keep(answer.Bytes), intact =>
        {
            if (intact) Finish(answer.Bytes, "");
            else Finish([], "the file is damaged, or of another version of the game");
        });
    }

    /// <summary>Checks the content and stores it; false if it is damaged or another version.</summary>
    bool Keep(byte[] content)
    {
        if (digest != default && Hash128.Of(content) != digest) return false;
        if (cacheFile.Length > 0) DownloadCache.Write(cacheFile, content);
        return true;
    }

    void Finish(byte[] content, string error)
    {
        if (Time.Real < sentAt + Delay)
        {
            Runtime.Post(() => Finish(content, error));
            return;
        }
        (Bytes, Error, Done) = (content, error, true);
    }
}
