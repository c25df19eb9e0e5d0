namespace Tovlin.Relations.Animations;

/// <summary>
/// Dresses the figures of partners, friends and guests, and plays the partner's reactions. Those go on after the methods have returned.
/// </summary>
public sealed class RelationAnimationService : IService
{
    private const float FadeTime = 0.1f;
    private const string Body = "hero";

    private readonly DynamicData _dynamicData;
    private readonly Services _services;
    private readonly RelationAnimator _relationAnimator = new();
    private readonly TovlinSpriteService _spriteService;

    private RelationAnimationController? _lastController;

    public RelationAnimationService(Context context, GameApi api)
    {
        _ = api;
        _dynamicData = context.DynamicData;
        _services = context.Services;
        _spriteService = context.Services.Sprites;
    }

    private string[] LaterLooks => PlayerUtils.GetLaterLooks(_dynamicData.PlayerInfo.Age);

    /// <summary>The name of the figure that all friends share, with the looks for the hero's present age.</summary>
    private string BodyOfNow => LaterLooks is [var look, ..] ? $"{Body}.{look}" : Body;

    private Emotion Mood => _dynamicData.PlayerInfo.CurrentEmotion.Value;

    /// <summary>Shows the person with this key. Their mood follows the hero's.</summary>
    public Task Init(RelationAnimationController controller, string key) => Init(controller, key, Mood);

    /// <summary>Shows the person with this key in this mood.</summary>
    public Task Init(RelationAnimationController controller, string key, Emotion mood)
    {
        controller.Idles = HeroLooks.Loaded.Partner.Idles.GetValueOrDefault(mood, controller.Idles);
        return Show(controller, key, _relationAnimator.AnimateIdle);
    }

    /// <summary>Shows the person with this key standing still, for lists.</summary>
    public void PlayStatic(RelationAnimationController controller, string key) =>
        Show(controller, key, _relationAnimator.AnimateStatic).Forget("showing a person in a list");

    public void PlayStaticEmotion(RelationAnimationController controller, string key, string emotion) =>
        Show(controller, key, figure => _relationAnimator.AnimateEmotion(figure, emotion)).Forget("showing how somebody feels");

    /// <summary>Shows the partner on the main screen as a picture.</summary>
    public Task UpdateOnMainScreen(Image? image, string key) => _spriteService.SetRelationsOnMainScreen(image, key);

    /// <summary>Shows the partner on the main screen as a figure, with looks and a mood that fit the hero's.</summary>
    public Task UpdateOnMainScreen(RelationAnimationController controller) =>
        Init(controller, controller.Key ?? _dynamicData.Environment[PropertyType.Relations].Current.Key);

    /// <summary>Sets the outfit of a friend's figure. Friends grow old with the hero.</summary>
    public void Dress(Figure figure, string skin)
    {
        if (figure.Source != BodyOfNow)
            figure.Source = BodyOfNow;
        var silver = $"silver-{skin}";
        var isSilver = _dynamicData.PlayerInfo.Age >= PlayerUtils.SilverAge && figure.Data?.Skins.ContainsKey(silver) == true;
        figure.SetSkin(isSilver ? $"{skin} {silver}" : skin);
    }

    /// <summary>Adapts all friends in a scene to the hero's present age, in figures and in pictures.</summary>
    public void DressFriends(SceneObject scene)
    {
        foreach (var figure in scene.GetAllInChildren<Figure>(includeInactive: true))
        {
            var name = figure.Outfit.Split(' ')[0];
            if (!HeroLooks.Loaded.Guests.ContainsValue(name))
                continue;
            Dress(figure, figure.Outfit);
            figure.Placement.LocalScale *= SizeOf(name) / HeroLooks.Loaded.GuestSizes.GetValueOrDefault(name, 1);
        }

        foreach (var image in scene.GetAllInChildren<Image>(includeInactive: true))
        {
            if (image.Sprite is { } picture && _spriteService.InYears(picture.Name) is var later && later != picture.Name)
                image.Sprite = World.Current.Sprites.Find(later);
        }
    }

    public bool IsPartner(string guest) => _dynamicData.Environment[PropertyType.Relations].Current is { ID.Length: > 0 } partner
        && HeroLooks.Loaded.Guests.GetValueOrDefault(guest) is { } person
        && HeroLooks.Loaded.PartnerOf(partner.Key).StartsWith(person, StringComparison.Ordinal);

    /// <summary>Shows a guest as a figure. Returns false if the guest has none, like animals, which are pictures.</summary>
    /// <param name="figure">The figure that shows the guest.</param>
    /// <param name="name">The key of the guest.</param>
    /// <param name="isOnDuty">Whether the guest wears working clothes, even if she is the hero's partner.</param>
    /// <param name="change">An outfit that the guest wears over his own; empty for none.</param>
    public bool DressGuest(Figure figure, string name, bool isOnDuty = false, string change = "")
    {
        var outfit = !isOnDuty && IsPartner(name)
            ? HeroLooks.Loaded.PartnerOf(_dynamicData.Environment[PropertyType.Relations].Current.Key)
            : HeroLooks.Loaded.Guests.GetValueOrDefault(name);
        figure.Object.SetActive(outfit is not null);
        if (outfit is null)
            return false;
        Dress(figure, outfit);
        if (change.IsValid())
            figure.SetSkin($"{figure.Outfit} {change}");
        figure.Placement.LocalScale = new(SizeOf(name));
        return true;
    }

    public Task Action(RelationAnimationController controller)
    {
        _relationAnimator.AnimateAction(controller).Forget("the partner's action");
        return Task.CompletedTask;
    }

    /// <inheritdoc cref="DaskAnimationService.Do"/>
    public void Do(RelationAnimationController controller, string move, string thing)
    {
        controller.Skeleton.Carried = thing;
        _relationAnimator.AnimateAction(controller, [new() { Animation = move, Weight = 1 }]).Forget("the partner's pastime");
    }

    public void Kiss(RelationAnimationController controller) => _relationAnimator.AnimateKiss(controller).Forget("the partner's kiss");

    public async Task SetSkin(RelationAnimationController controller, string skinName)
    {
        _lastController = controller;
        if (skinName == controller.CurrentSkin)
            return;
        await LoadSkeletonAssetBy(controller, skinName);
        controller.CurrentSkin = skinName;
        controller.Skeleton.SetSkin(skinName);
        controller.Skeleton.UpdateNow();
    }

    /// <summary>Loads the skeleton that has this outfit. If none lists it, the present one stays.</summary>
    public async Task LoadSkeletonAssetBy(RelationAnimationController controller, string skinName)
    {
        if (GetContainerBy(controller, skinName) is not { } container || container == controller.CurrentSkinContainer)
            return;
        controller.CurrentSkinContainer = container;
        controller.Skeleton.Alpha = 0;
        controller.Skeleton.Data = await World.Current.Figures.Load(container.SkeletonDataRef);
        controller.Skeleton.FadeTo(1, FadeTime);
        await Flow.NextFrame();
    }

    public SkinContainer? GetContainerBy(RelationAnimationController controller, string skinName) =>
        controller.AnimationContainer.Find(container => container.Skins.Contains(skinName));

    public void _AnimateIdle() => WithLast(_relationAnimator.AnimateIdle);

    public void _AnimateStatic() => WithLast(_relationAnimator.AnimateStatic);

    public void _AnimateEmotion() => WithLast(figure => _relationAnimator.AnimateEmotion(figure, figure.Emotions.GetRandom() ?? ""));

    public void _AnimateAction() => WithLast(figure => Action(figure));

    public Task _Pomsel() => TryOn("pomsel");

    public Task _Teacher() => TryOn("teacher");

    public Task _Cosplay() => TryOn("cosplay");

    private float SizeOf(string guest) => LaterLooks.Select(look => $"{guest}.{look}").Append(guest)
        .Select(name => HeroLooks.Loaded.GuestSizes.GetValueOrDefault(name)).FirstOrDefault(size => size > 0, 1);

    private async Task Show(RelationAnimationController controller, string key, Action<RelationAnimationController> play)
    {
        controller.Key = key;
        var skin = HeroLooks.Loaded.PartnerOf(key);

        // Loaded in advance, because that takes longer than a frame.
        await World.Current.Figures.Load(BodyOfNow);
        await SetSkin(controller, skin);
        Dress(controller.Skeleton, skin);
        play(controller);
    }

    private void WithLast(Action<RelationAnimationController> play)
    {
        if (_lastController.OrNull() is { } controller)
            play(controller);
    }

    private async Task TryOn(string skin)
    {
        if (_lastController.OrNull() is not { } controller)
            return;
        await LoadSkeletonAssetBy(controller, skin);
        controller.Skeleton.SetSkin(skin);
        _relationAnimator.Reset(controller);
        controller.PlayTest("idle");
    }
}
