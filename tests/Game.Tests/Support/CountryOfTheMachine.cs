using System.Runtime.CompilerServices;

namespace Tovlin.Game.Tests.Support;

/// <summary>All tests run in it, as the game does.</summary>
internal static class CountryOfTheMachine
{
    [ModuleInitializer]
    internal static void Install() => ApplicationRoot.InstallCulture();
}
