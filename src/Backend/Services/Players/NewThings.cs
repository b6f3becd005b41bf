using GameMessages;

namespace Backend;

/// <summary>Frames, bubbles, faces and the like that the player has not looked at yet. What has been seen is reported back.</summary>
sealed class NewThings : Service
{
    public override IEnumerable<ModuleState> States() =>
        Me.unseen.Where(static module => module.Value.Count > 0).Select(static module => new ModuleState((ModuleType)module.Key, module.Value.Count));

    public HttpResponseRedPointModuleInfo List(HttpRequestRedPointModuleInfo request) =>
        new() { items = [.. Me.unseen.GetValueOrDefault(request.module, []).Select(static id => new RedPointItemInfo { itemID = id, itemParam = 1 })] };

    public void Seen(HttpRequestSetRedPointModule request)
    {
        foreach (RedPointItemInfo item in request.items ?? []) Me.unseen.GetValueOrDefault(request.module, []).Remove(item.itemID);
    }
}
