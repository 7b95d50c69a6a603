using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    /// <summary>One bundle: where it lies and how far it is.</summary>
    public sealed class DownloadInfo
    {
        /// <summary>The name that the game uses; also that of the object it brings.</summary>
        public required string name;

        /// <summary>The file on the asset server.</summary>
        public required string path;

        public int assetRevision;

        /// <summary>Names a group, such as "Weapons".</summary>
        public string tag = "";

        /// <summary>Loose assets that are looked up by name.</summary>
        public bool isPackage;

        /// <summary>Fetched when it is first needed, not with all the others.</summary>
        public bool isAsyncDownload;

        /// <summary>The content's digest as 32 hexadecimal digits.</summary>
        public string hash = "";

        /// <summary>For the progress shown.</summary>
        public int bytesTotal;

        public Bundle? ab;
        public Download? www;
        public bool ready;
        public Action? cb;

        /// <summary>This version was on the machine already.</summary>
        public bool cached;
    }
}
