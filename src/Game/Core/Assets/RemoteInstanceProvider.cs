namespace Tovlin.Core.Assets;

/// <summary>Creates scene objects from templates, by address. They exist until they are released.</summary>
public sealed class RemoteInstanceProvider
{
    public Task<SceneObject> Load(string assetName, SceneObject? parent = null) => World.Current.Assets.Create(assetName, parent).Task;

    /// <summary>Creates an object and returns its component of this type; null if it has none.</summary>
    public async Task<T?> Load<T>(string assetName, SceneObject? parent = null)
        where T : class => (await Load(assetName, parent)).Get<T>();

    /// <summary>Creates an object from the template that has the name of the class.</summary>
    public Task<T?> LoadByTypename<T>(SceneObject? parent = null)
        where T : class => Load<T>(typeof(T).Name, parent);

    public void Release(SceneObject? instance) => World.Current.Assets.Release(instance);

    public void Release(Component? instance) => Release(instance?.Object);
}
