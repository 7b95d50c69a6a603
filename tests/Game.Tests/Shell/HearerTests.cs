using System.Reflection;
using Vantor.Content;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>A message by name that misses its hearers is silent: here they are held against the names.</summary>
public class HearerTests
{
    /// <summary>Sent though nothing in the game wants to know.</summary>
    static readonly string[] unheard = [Messages.OptionsChanged, Messages.PlayerKilled, Messages.Reloaded];

    /// <summary>Called by other classes; the messages of their names go to other objects.</summary>
    static readonly string[] namesakes =
    [
        "BattleRoyale.EndGame", "GameTypeControllerBase.PlayerDeadByMe", "GunGameController.PlayerDeadByMe", "MagicGrenade.Prepare",
        "MissionActivator.Activate", "MonsterScript.SetRespawnNum", "NetGrenadeScript.Throw", "PlayerStatusBar.SetOwner", "RoundGameType.EndGame",
        "ServerScript.Prepare", "TutorialDoor.Activate",
    ];

    static readonly string[] names = [.. typeof(Messages).GetFields().Select(field => (string)field.GetRawConstantValue()!).Where(name => name != Messages.Command)];

    static readonly MethodInfo[] methods =
    [
        .. new[] { typeof(Component), typeof(Messages), typeof(GameContent) }
            .SelectMany(type => type.Assembly.GetTypes())
            .Where(type => type.IsSubclassOf(typeof(Component)))
            .SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)),
    ];

    static readonly ILookup<string, MethodInfo> hearers = methods
        .SelectMany(method => method.GetCustomAttribute<HearsAttribute>()?.Messages.Select(name => (name, method)) ?? [])
        .ToLookup(entry => entry.name, entry => entry.method);

    static Type[] Parameters(MethodInfo method) => Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);

    static string Name(MethodInfo method) => $"{method.DeclaringType!.Name}.{method.Name}";

    [Fact]
    public void Each_message_has_hearers_and_no_mark_names_another() =>
        Assert.Equal(names.Except(unheard).Order(), hearers.Select(heard => heard.Key).Order());

    [Fact]
    public void Whoever_hears_a_message_takes_nothing_or_the_same_as_all_others()
    {
        foreach (var message in hearers)
        {
            Assert.All(message, method => Assert.InRange(Parameters(method).Length, 0, 1));
            var taken = message.SelectMany(Parameters).Distinct().ToArray();
            Assert.True(taken.Length <= 1, $"{message.Key}: {string.Join(", ", message.Select(Name))}");
        }
    }

    [Fact]
    public void No_method_hears_a_message_by_its_name_alone() =>
        Assert.Equal(namesakes, methods.Where(method => names.Contains(method.Name) && Parameters(method).Length <= 1 && !hearers[method.Name].Contains(method)).Select(Name).Order());
}
