using GameMessages;

namespace Game;

/// <summary>Finds the template of each module. Templates are read quickly enough to do it when they are needed; loading ahead is still missing.</summary>
public static class ResourcePrefabsManager
{
    /// <summary>What waits to be loaded.</summary>
    public static readonly List<OpenModuleType> SuspendList = [];

    public static bool IsPreload(OpenModuleType type) => GetOrLoadPrefab(type) != null;

    public static DynamicPrefab? GetOrLoadPrefab(OpenModuleType type) =>
        LocalResources.GetResourcePrefabInfo(type) is { } row && Templates.Has(row.PrefixPath + row.Name) ? new DynamicPrefab(row.PrefixPath + row.Name) : null;

    public static void PreLoadAsync(OpenModuleType type, VoidCallback? onComplete, VoidCallback? onError) => (IsPreload(type) ? onComplete : onError)?.Invoke();

    public static UIPage? GetUIPage(OpenModuleType type) => GetOrLoadPrefab(type)?.gameObject?.Get<UIPage>();

    public static void RecoveryLoadAsync() => SuspendList.Clear();
    public static void SuspendLoadAsync() { }
    public static void PreLoad(OpenModuleType type) { }
    public static void PreLoadAsync(List<OpenModuleType> types, int total) { }
}
