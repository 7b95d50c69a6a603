using System.Globalization;
using System.Reflection;

namespace Vantor.Content.Tests;

public class BuildTests
{
    /// <summary>Drawings and tables say "0.5", which is no number on a Russian system unless the program sees to it.</summary>
    [Fact]
    public void Content_is_built_with_the_same_numbers_everywhere()
    {
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("ru-RU");
            Assembly.Load("Vantor.Content.Build").EntryPoint?.Invoke(null, [Array.Empty<string>()]);
            Assert.Equal("0.5", $"{0.5f}");
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }
}
