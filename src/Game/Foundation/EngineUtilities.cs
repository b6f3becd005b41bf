namespace Game;

public static class EngineUtilities
{
    /// <summary>Sets the layer of an object and of all below it.</summary>
    public static void SetLayer(SceneObject? go, int layer)
    {
        if (go == null) return;
        go.Layer = layer;
        foreach (SceneObject child in go.Children) SetLayer(child, layer);
    }

    /// <summary>A copy of a record, or of a list of records, that shares nothing with it.</summary>
    public static T? DeepClone<T>(T? obj) where T : class => obj == null ? null : (T?)Json.Read(Json.Write(obj), obj.GetType());
}
