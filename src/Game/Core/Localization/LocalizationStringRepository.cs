namespace Tovlin.Core.Localization;

[Pending("texts in every language")]
public sealed class LocalizationStringRepository;
