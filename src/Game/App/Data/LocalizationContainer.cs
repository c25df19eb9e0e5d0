/*
 * Names the two localization files and holds one string repository, created empty-handed with the
 * container.
 */
namespace Tovlin.App.Data;

public sealed class LocalizationStaticContainer
{
    public const string BasicPath = PrototypePaths.LocalizationBasicFile;
    public const string TutorialPath = PrototypePaths.KLocalizationTutorialFile;

    public LocalizationStringRepository Repository = new();
}
