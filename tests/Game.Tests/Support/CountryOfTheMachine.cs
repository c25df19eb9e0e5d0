using System.Runtime.CompilerServices;

namespace Tovlin.Game.Tests.Support;

/// <summary>Lets all tests run with the culture that the game itself uses.</summary>
internal static class CountryOfTheMachine
{
    [ModuleInitializer]
    internal static void Install() => ApplicationRoot.InstallCulture();
}
