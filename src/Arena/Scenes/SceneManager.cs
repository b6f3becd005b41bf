using System.Collections.Concurrent;

namespace Zavur_Uraz;

/// <summary>Holds arenas by id. The thread that makes it is the one that steps them.</summary>
public sealed class SceneManager
{
    readonly ConcurrentDictionary<uint, Scene> m_Scenes = [];
    uint m_SceneIDCounter = 1;
    readonly List<Random> mRandomListsCache;

    /// <param name="seeds">Makes the draws of this thread's arenas repeatable.</param>
    public SceneManager(Random? seeds = null)
    {
        mRandomListsCache = seeds == null ? [] : NewPool(seeds);
        SetCachePool(mRandomListsCache);
    }

    public uint CreateScene(InnerSceneParams sceneParams)
    {
        uint id = m_SceneIDCounter++;
        var scene = new Scene();
        m_Scenes[id] = scene;
        scene.Initialize(sceneParams);
        return id;
    }

    public void DeleteScene(uint sceneID) => m_Scenes.TryRemove(sceneID, out _);
    public Scene? GetScene(uint sceneID) => m_Scenes.GetValueOrDefault(sceneID);
    public void Clear() => mRandomListsCache.Clear();

    public int GetAICount() => m_Scenes.Values.Sum(scene => scene.GetAICount());
    public int GetPlayerCount() => m_Scenes.Values.Sum(scene => scene.GetPlayerCount());
    public int GetBeanCount() => m_Scenes.Values.Sum(scene => scene.GetBeanCount());
}
