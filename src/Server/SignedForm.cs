using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Primitives;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>The fields of a request whose signature was right.</summary>
sealed class SignedForm
{
    readonly Dictionary<string, string> fields;

    SignedForm(Dictionary<string, string> fields) => this.fields = fields;

    public int Code => Int("requestCode");

    /// <summary>Empty if it is missing.</summary>
    public string this[string key] => fields.GetValueOrDefault(key, "");

    public bool Has(string key) => fields.ContainsKey(key);

    /// <summary>-1, which is no number of anything, if it is missing or unreadable.</summary>
    public int Int(string key) => TryConvert.ToInt32(this[key], -1);

    /// <summary>Reads a request's fields; none if anything but the holder of the secret wrote or changed them.</summary>
    public static SignedForm? Read(IEnumerable<KeyValuePair<string, StringValues>> received, string secret)
    {
        var fields = new Dictionary<string, string>();
        foreach (var (key, values) in received)
        {
            if (values.Count != 1) return null;
            fields[key] = values.ToString();
        }
        return fields.Remove("sig", out var signature) && IsEqual(signature, AuxFunc.Signature(fields.Select(field => (field.Key, field.Value)), secret)) ? new SignedForm(fields) : null;
    }

    /// <summary>Takes as long for a good guess as for a bad one.</summary>
    public static bool IsEqual(string a, string b) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(a), Encoding.UTF8.GetBytes(b));

    /// <summary>The fields come as a URL-encoded form or in the address; anything else holds none.</summary>
    public static async Task<SignedForm?> Read(HttpRequest request, string secret) =>
        IsUrlEncoded(request) ? Read(await request.ReadFormAsync(), secret) : Read(request.Query, secret);

    static bool IsUrlEncoded(HttpRequest request) =>
        MediaTypeHeaderValue.TryParse(request.ContentType, out var type) && type.MediaType == "application/x-www-form-urlencoded";
}
