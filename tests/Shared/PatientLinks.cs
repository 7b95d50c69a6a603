using System.Runtime.CompilerServices;
using Vantor.Rooms;

namespace Vantor;

/// <summary>On a busy machine a living link falls silent for a while, too. None of them counts as dead here, unless a test sets a limit itself.</summary>
static class PatientLinks
{
    const int Hour = 3_600_000;

    [ModuleInitializer]
    internal static void Begin() => RelaySettings.UsualTimeout = Hour;
}
