namespace Vantor.Server;

sealed record ChatRequest(string? Token, int Method, Dictionary<string, string?>? Content)
{
    /// <summary>Empty if it is missing.</summary>
    public string this[string key] => Content?.GetValueOrDefault(key) ?? "";

    public bool Has(string key) => this[key] != "";
}
