namespace Tovlin.Ui;

/// <summary>Holds a place in the list of services and has no duties.</summary>
public sealed class CharacterEmotionManager : IService;
