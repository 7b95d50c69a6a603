using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;

namespace Vantor.Server;

/// <summary>Hands out the built content: bundles and map scenes below their revision, map data and texts beside it.</summary>
sealed partial class AssetServer(string folder)
{
    /// <summary>Changes when any file does, so that clients fetch what is new and nothing else.</summary>
    public int Revision { get; } = Digest(folder);

    public void Serve(IApplicationBuilder web)
    {
        if (!Directory.Exists(folder)) return;
        web.Map("/assets", assets =>
        {
            assets.Use((context, next) =>
            {
                context.Request.Path = BeforeTheFile().Replace(context.Request.Path.Value ?? "", "/");
                return next(context);
            });
            assets.UseStaticFiles(new StaticFileOptions { FileProvider = new PhysicalFileProvider(folder), ServeUnknownFileTypes = true });
        });
    }

    /// <summary>A revision, and the double slash that some addresses begin with.</summary>
    [GeneratedRegex("^/+(v[0-9]+/+)?")]
    private static partial Regex BeforeTheFile();

    static int Digest(string folder)
    {
        if (!Directory.Exists(folder)) return 1;
        using var whole = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            whole.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(folder, file)));
            using var content = File.OpenRead(file);
            whole.AppendData(MD5.HashData(content));
        }
        return 1 + (BitConverter.ToInt32(whole.GetHashAndReset()) & 0x3FFFFFFF);
    }
}
