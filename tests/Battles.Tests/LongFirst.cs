using Xunit.Sdk;
using Xunit.v3;

// Only within a collection can classes be put in order.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
[assembly: TestClassOrderer(typeof(Vantor.Battles.Tests.LongFirst))]

namespace Vantor.Battles.Tests;

/// <summary>Lets the classes with this trait begin before all others: a long test that begins among the last keeps everybody waiting.</summary>
sealed class LongFirst : ITestClassOrderer
{
    public const string Long = "Long";

    public IReadOnlyCollection<T?> OrderTestClasses<T>(IReadOnlyCollection<T?> testClasses) where T : notnull, ITestClass =>
        [.. testClasses.OrderByDescending(static type => type?.Traits.ContainsKey(Long))];
}
