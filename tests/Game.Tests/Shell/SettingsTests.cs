using System.Text;

namespace Vantor.Game.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-settings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_first_start_makes_secrets_that_stay()
    {
        var made = Settings.Load(folder);
        Assert.True(made.PassPhrase.Length >= 32 && made.CheckAddend > 0);
        var again = Settings.Load(folder);
        Assert.Equal((made.PassPhrase, made.CheckAddend), (again.PassPhrase, again.CheckAddend));
        Assert.NotEqual(made.PassPhrase, Settings.Load(Path.Combine(folder, "other")).PassPhrase);
    }

    [Theory]
    [InlineData("""{ "server": "192""")]
    [InlineData("""{ "server": null }""")]
    public void What_a_person_wrote_is_kept_mistakes_included(string mistake)
    {
        var file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, """{ "server": "192.168.1.5:7300" }""", Encoding.UTF8);          // with the mark that some editors write
        Assert.Equal("192.168.1.5:7300", Settings.Load(folder).Server);
        File.WriteAllText(file, mistake);
        Assert.Contains(file, Assert.Throws<InvalidDataException>(() => Settings.Load(folder)).Message);
        Assert.Equal(mistake, File.ReadAllText(file));
    }

    [Theory]
    [InlineData("192.168.1.5:7300", "http://192.168.1.5:7300/assets/", "192.168.1.5:7300")]
    [InlineData("https://play.example/anything", "https://play.example/assets/", "play.example:443")]
    public void One_address_names_all_servers(string address, string assets, string relay)
    {
        var found = ServerAddresses.At(address);
        Assert.Equal((assets, relay), (found.Assets, found.Relay));
    }

    [Theory]
    [InlineData("")]
    [InlineData("ftp://play.example")]
    [InlineData("file:///etc/passwd")]
    public void Other_addresses_are_refused(string address) => Assert.Throws<FormatException>(() => ServerAddresses.At(address));
}
