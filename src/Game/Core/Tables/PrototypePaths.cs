/*
 * Holds table file names and the folder shared by providers and spreadsheet import.
 */
namespace Tovlin.Core.Tables;

public class PrototypePaths
{
    public const string LocalizationBasicFile = "localization_basic";
    public const string KLocalizationTutorialFile = "localization_tutorial";
    public const string JsonFolderPath = "PrototypesJson";
}
