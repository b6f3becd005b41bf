using System.Collections;

namespace Game;

/// <summary>
/// Loads the hot-update module, code that was made after the release, and binds scene objects to its classes. Without a module, and for
/// what a module has no class for, the game's own code runs.
/// </summary>
public class HotUpdateManager : Component
{
    public const string HotFixName = "hotfix_project";

    /// <summary>What the module wants done in each frame.</summary>
    public readonly List<Action> DllUIUpdateList = [];

    static HotUpdateManager? m_Inst;
    string m_ModuleDigest = "";
    bool isInited, m_Loading;

    public static HotUpdateManager? Inst => Singleton.OrCreate(ref m_Inst);

    /// <summary>Null until a module is loaded.</summary>
    public ModuleDomain? AppDomain { get; private set; }

    public bool onDomainLoaded => AppDomain is { IsSetAside: false };

    /// <summary>Once. Only a module with this digest may run.</summary>
    public void Init(string moduleDigest)
    {
        if (isInited) return;
        (isInited, m_ModuleDigest) = (true, moduleDigest);
        LoadHotFixAssembly(HotFixName);
    }

    public void LoadHotFixAssembly(string projectName)
    {
        m_Loading = m_ModuleDigest != "";
        if (m_Loading) this.StartRoutine(LoadHotFixFile(projectName, m_ModuleDigest));
    }

    /// <summary>A file in the data folder goes before one that came with the game.</summary>
    public static string GetPath(string name) => File.Exists(Files.Place(name)) ? Files.Place(name) : Path.Combine(Content.Root, name);

    /// <summary>Hands over an instance of the module's class for this logic, as soon as the module is loaded; never, where there is none.</summary>
    public void BindGameObject(SceneObject go, string typeStr, ObjectCallback<IUI> callback)
    {
        if (typeStr == "") Debugger.LogError("缺乏绑定的IL类名 " + go.Name);
        else if (m_Loading) this.StartRoutine(BindWhenLoaded());
        else DoBindGameObject(go, typeStr, callback);

        IEnumerator BindWhenLoaded()
        {
            while (m_Loading) yield return null;
            if (go.Alive()) DoBindGameObject(go, typeStr, callback);
        }
    }

    protected override void OnCreated() => Enabled = false;

    protected override void OnFrame()
    {
        Enabled = onDomainLoaded;
        try
        {
            // By index: an action may add another.
            for (int i = 0; onDomainLoaded && i < DllUIUpdateList.Count; i++) DllUIUpdateList[i]();
        }
        catch (Exception error) { AppDomain!.SetAside(error); }
    }

    IEnumerator LoadHotFixFile(string projectName, string moduleDigest)
    {
        yield return null;
        AppDomain = null;
        string path = DynamicResources.GetAssetBundle(projectName)?.Folder(projectName + ".dll.bytes") ?? GetPath(projectName + ".dll");
        Debugger.Log(path);
        WebRequest file = WebRequest.FromFile(path);
        yield return file.Start(this);
        m_Loading = false;
        if (!file.Ok) Debugger.LogError($"no found hotfix dll. {file.Error}");
        else if (!CodeDigest.Matches(file.Bytes, moduleDigest)) Debugger.LogError($"{path} is not the module that was published");
        else Load(projectName, file.Bytes);
    }

    void Load(string projectName, byte[] assembly)
    {
        try { AppDomain = new ModuleDomain(projectName, assembly); }
        catch (Exception error) when (error is BadImageFormatException or IOException)
        {
            Debugger.LogError($"The hot-update module can't be loaded: {error.Message}");
            return;
        }
        Debugger.Log("The hot-update module is loaded");
        DllUIUpdateList.Clear();
        Enabled = true;
    }

    void DoBindGameObject(SceneObject go, string typeStr, ObjectCallback<IUI> callback)
    {
        if (AppDomain is not { IsSetAside: false } domain) return;
        string className = $"HotFix_Project.{typeStr}_Fix";
        try
        {
            if (domain.Find(className) is not { } type) return;
            IUI window = (IUI)Activator.CreateInstance(type)!;
            (window.HotfixClassName, window.mGo) = (className, go);
            Debugger.Log("type:" + window);
            callback(window);
        }
        catch (Exception error) { domain.SetAside(error); }
    }
}
