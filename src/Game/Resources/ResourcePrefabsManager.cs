using GameMessages;

namespace Game;

/// <summary>
/// Finds the template of each module. A module without one opens a page that says so. Loading is lazy: a template is read when it
/// is first needed, or ahead of that, between the frames.
/// </summary>
public static class ResourcePrefabsManager
{
    const string ComingSoon = "ComingSoon", c_ComingSoonPopup = "ComingSoonPopup";

    /// <summary>A module that was read ahead can open without a wait.</summary>
    public static readonly Signal<OpenModuleType> m_LoadCompleteRefresh = new();

    /// <summary>What waits until <see cref="RecoveryLoadAsync"/>.</summary>
    public static List<OpenModuleType> SuspendList => ModuleReader.Inst.Suspended;

    /// <summary>Whether the module has a screen of its own by now.</summary>
    public static bool IsBuilt(OpenModuleType type) => Templates.Has(NameOf(type));

    /// <summary>Whether it can open at once.</summary>
    public static bool IsPreload(OpenModuleType type) => Templates.IsRead(IsBuilt(type) ? NameOf(type) : ComingSoon);

    /// <summary>Null only for what is no module.</summary>
    public static DynamicPrefab? GetOrLoadPrefab(OpenModuleType type) =>
        type <= OpenModuleType.Url ? null : new DynamicPrefab(IsBuilt(type) ? NameOf(type) : ComingSoon);

    public static void PreLoad(OpenModuleType type) => _ = GetOrLoadPrefab(type)?.gameObject;

    /// <summary>The same in steps.</summary>
    internal static TemplateReading Read(OpenModuleType type) => new(IsBuilt(type) ? NameOf(type) : ComingSoon);

    /// <summary>Reads one module before all others that wait.</summary>
    public static void PreLoadAsync(OpenModuleType type, VoidCallback? onComplete, VoidCallback? onError)
    {
        if (type <= OpenModuleType.Url) onError?.Invoke();
        else if (IsPreload(type)) onComplete?.Invoke();
        else ModuleReader.Inst.Add(type, onComplete);
    }

    /// <summary>Reads many, in this order, while the game goes on.</summary>
    public static void PreLoadAsync(List<OpenModuleType> types, int total) => ModuleReader.Inst.Add(types);

    /// <summary>Has the modules read, while the lobby rests, to which its doors lead. A match forgets them again.</summary>
    public static void ReadBehindDoors()
    {
        // Where nobody watches the frames, nobody waits for a page either.
        if (RenderBudget.PerFrame == null) return;
        ModuleReader.Inst.Add([.. LocalResources.ResourcePrefabs.Where(static row => row is { DontPreload: true, LoadAsync: true })
            .Where(LocalDataCenter.IsModuleOpen).Select(static row => row.ModuleType)]);
    }

    /// <summary>Stops reading ahead, so that something more urgent has the time.</summary>
    public static void SuspendLoadAsync() => ModuleReader.Inst.Suspend();
    public static void RecoveryLoadAsync() => ModuleReader.Inst.Resume();

    /// <summary>Makes room for a match: forgets the templates that are read when they are needed, and reads none ahead until the lobby is back.</summary>
    public static void ReleaseAll()
    {
        SuspendLoadAsync();
        foreach (ResourcePrefabInfo row in LocalResources.ResourcePrefabs)
            if (row.DontPreload) Templates.Release(row.Name);
    }

    public static UIPage? GetUIPage(OpenModuleType type) => Get<UIPage>(type, ComingSoon);
    public static UIPopup? GetUIPopup(OpenModuleType type) => Get<UIPopup>(type, c_ComingSoonPopup);

    /// <summary>The module whose template this is, or a copy of it.</summary>
    public static OpenModuleType Prefab2ModuleType(SceneObject? template) =>
        template == null ? OpenModuleType.NoneType
            : LocalResources.ResourcePrefabs.Find(row => row.Name == template.Name)?.ModuleType ?? OpenModuleType.NoneType;

    static T? Get<T>(OpenModuleType type, string otherwise) where T : UILobbyElement
    {
        T? screen = new DynamicPrefab(IsBuilt(type) ? NameOf(type) : otherwise).As<T>();
        if (screen == null) Debugger.LogError($"Module:{type} Prefab:{NameOf(type)} get ui err. ");
        return screen;
    }

    static string NameOf(OpenModuleType type) => LocalResources.GetResourcePrefabInfo(type) is { } row ? row.PrefixPath + row.Name : "";
}
