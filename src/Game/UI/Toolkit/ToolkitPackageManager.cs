using System.Collections;

namespace Game;

/// <summary>
/// Loads the view of a <see cref="UIPageToolkit"/> before its page opens, and forgets it with the last such page. A package is a view's
/// template with all that it is made of; a downloaded bundle can bring a newer one.
/// </summary>
public class ToolkitPackageManager : Component
{
    static ToolkitPackageManager? s_Inst;

    readonly HashSet<string> m_Packages = [];

    public static ToolkitPackageManager Inst => Singleton.OrCreate(ref s_Inst)!;

    public static void RemovePackage(UIPageToolkit page)
    {
        if (s_Inst.IfAlive()?.m_Packages.Remove(page.PackageName) == true) Templates.Release(page.ComponentName);
    }

    public bool IsReady(UIPageToolkit page) => page.PackagePath == "" || m_Packages.Contains(page.PackageName);

    public void LoadPackage(UIPageToolkit page, VoidCallback? onCompetion, VoidCallback? onFail)
    {
        if (IsReady(page)) onCompetion?.Invoke();
        else this.StartRoutine(Load(page, onCompetion, onFail));
    }

    IEnumerator Load(UIPageToolkit page, VoidCallback? onCompetion, VoidCallback? onFail)
    {
        UILobby.Current?.ShowWait(false);
        yield return null;
        if (DynamicResources.GetAssetBundle(page.assetBundlName) is { } newer) Templates.TryAddFolder(newer.Folder("screens"));
        bool isThere = new DynamicPrefab(page.ComponentName).gameObject != null;
        UILobby.Current?.HideWait();
        if (isThere)
        {
            m_Packages.Add(page.PackageName);
            onCompetion?.Invoke();
            yield break;
        }
        Debugger.LogError($"The page {page.Owner.Name} can't be opened: its package is missing");
        UILobby.Current?.ShowTips($"{Localization.NoResourceOpenPage}:{page.Owner.Name}");
        onFail?.Invoke();
    }
}
