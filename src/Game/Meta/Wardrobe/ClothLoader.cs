namespace Game;

/// <summary>Loads the figures of cloths when they are needed. There are none yet.</summary>
[Unbuilt]
public class ClothLoader : Component
{
    static ClothLoader? s_Inst;
    public static ClothLoader? Inst => Singleton.OrCreate(ref s_Inst);

    public bool IsClothLoaded(string clothName) => false;
    public SceneObject? GetClothPrefab(string clothName) => null;

    /// <summary>Answers at once for skins that are no cloth.</summary>
    public void TryAcquire(int skinID, ObjectCallback<SceneObject?>? onComplete) => onComplete?.Invoke(null);
    public void PreloadSpineSkins(ObjectCallback<SceneObject?>? onComplete, string[] skinHeadPaths) => onComplete?.Invoke(null);
}
