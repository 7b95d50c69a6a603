using System.Reflection;
using Vantor.Engine;
using Xunit.v3;

[assembly: Vantor.SameLuck]

namespace Vantor;

/// <summary>In the game of this process luck decides the same for each test, whichever ran before.</summary>
sealed class SameLuckAttribute : BeforeAfterTestAttribute
{
    static SameLuckAttribute() => Begin();

    /// <summary>Here and not before the test, whose constructor may already ask. Classes with a collection of their own run beside others.</summary>
    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        if (methodUnderTest.ReflectedType?.IsDefined(typeof(CollectionAttribute)) != true) Begin();
    }

    static void Begin() => Chance.Begin(1);
}
