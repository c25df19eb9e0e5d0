namespace Tovlin.Core.Sprites;

/// <summary>The pictures of warnings, which must be there without a wait.</summary>
public sealed class UIResources
{
    public UIAtlases uiAtlases = new();

    /// <summary>Addresses of pictures.</summary>
    public sealed class UIAtlases
    {
        public string warning = "";
        public string criticalJoy = "";
        public string criticalHealth = "";

        public Sprite GetWarning() => World.Current.Sprites.Get(warning);

        public Sprite GetCriticalJoy() => World.Current.Sprites.Get(criticalJoy);

        public Sprite GetCriticalHealth() => World.Current.Sprites.Get(criticalHealth);
    }
}

/// <summary>Where the scene keeps its <see cref="UIResources"/>.</summary>
public sealed class UIResourceReference : Component
{
    public UIResources? UIResourcesReference => field ??= World.Resources.Config<UIResources>(nameof(UIResources));
}
