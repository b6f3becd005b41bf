namespace Game;

/// <summary>Keeps a pool for each type of item among its children.</summary>
public class UIBlockBatchingUnique : Component
{
    readonly Dictionary<int, List<SceneObject>> m_Objects = [];

    /// <summary>Shows so many of each type, and answers them by type. A type that isn't named stays as it is.</summary>
    public Dictionary<int, List<SceneObject>> ArrangeUnique(int[] types, int[] nums, SceneObject[] templates)
    {
        Dictionary<int, List<SceneObject>> shown = [];
        foreach (var (type, number, template) in types.Zip(nums, templates))
        {
            if (!m_Objects.TryGetValue(type, out List<SceneObject>? pool)) m_Objects[type] = pool = [];
            while (pool.Count < number) pool.Add(UIBlockBatching.NewBlock(template, Owner));
            for (int i = 0; i < pool.Count; i++) pool[i].SetActive(i < number);
            shown[type] = [.. pool.Take(number)];
        }
        return shown;
    }
}
