using System.Collections;

namespace Game;

/// <summary>Reads the figures of clothes when they are first needed, each once, and keeps them.</summary>
public class ClothLoader : Component
{
    readonly Dictionary<string, SceneObject> ClothCache = [];

    /// <summary>Who waits for each figure that is being read.</summary>
    readonly Dictionary<string, List<ObjectCallback<SceneObject?>?>> m_Pending = [];

    public static ClothLoader? Inst => Singleton.OrCreate(ref field);

    public bool IsClothLoaded(string clothName) => ClothCache.ContainsKey(clothName);
    public SceneObject? GetClothPrefab(string clothName) => ClothCache.GetValueOrDefault(clothName);

    /// <summary>Answers at once with a figure that is there, else in a later frame; never for one that doesn't exist.</summary>
    public void Acquire(string? clothName, ObjectCallback<SceneObject?>? onComplete)
    {
        if (string.IsNullOrEmpty(clothName)) return;
        if (GetClothPrefab(clothName) is { } figure) onComplete?.Invoke(figure);
        else if (m_Pending.TryGetValue(clothName, out var waiting)) waiting.Add(onComplete);
        else
        {
            m_Pending[clothName] = [onComplete];
            this.After(0, () => Load(clothName), real: true);
        }
    }

    /// <summary>Answers at once, with nothing, for a skin that is no cloth.</summary>
    public void TryAcquire(int skinID, ObjectCallback<SceneObject?>? onComplete)
    {
        if (ClothManager.IsCoth(skinID)) Acquire(LocalResources.SkinTable.Get(skinID).ClothHeadPath, onComplete);
        else onComplete?.Invoke(null);
    }

    public void PreloadSpineSkins(ObjectCallback<SceneObject?>? onComplete, string[] skinHeadPaths)
    {
        foreach (string path in skinHeadPaths) Acquire(path, onComplete);
    }

    public void PreloadCloths(IEnumerable<int> clothIDs) => Acquire([.. clothIDs.Select(static id => LocalResources.SkinTable.Get(id).ClothHeadPath)]);

    /// <summary>One after the other, so that no frame reads two.</summary>
    public void Acquire(List<string> clothNames) => this.StartRoutine(LoadAll(clothNames));

    IEnumerator LoadAll(List<string> names)
    {
        foreach (string name in names)
        {
            Acquire(name, null);
            while (m_Pending.ContainsKey(name)) yield return null;
        }
    }

    void Load(string name)
    {
        m_Pending.Remove(name, out var waiting);
        if (new DynamicPrefab(name).gameObject is not { } figure)
        {
            Debugger.LogError("Load Cloth Error " + name);
            return;
        }
        ClothCache[name] = figure;
        foreach (ObjectCallback<SceneObject?>? waiter in waiting!) waiter?.Invoke(figure);
    }
}
