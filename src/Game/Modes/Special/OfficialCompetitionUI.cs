namespace Game;

/// <summary>No official competitions yet: there is never an award to hand out.</summary>
[Unbuilt]
public static class OfficialCompetitionUI
{
    public static void TryGetAward(Delegates.VoidCallback? onCompleteAwardCallBack, Delegates.VoidCallback? onFailCallBack) => onFailCallBack?.Invoke();
}
