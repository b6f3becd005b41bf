using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows for each kind of look how much of it the player has collected, and which is most worth working on.</summary>
public class DressLevelGuidesUI : UIEventListener
{
    const string c_Pendants = "挂件";

    /// <summary>The pendant that everybody is given.</summary>
    const int c_FirstPendant = 30001;

    public UIScrollRect m_ScrollView;
    public DressLevelGuideItem m_Row;

    /// <summary>The sums of a kind of look for any player, the own without one. False for a kind that isn't open to the own player and has no sum yet.</summary>
    public static bool GenCharmModel(int index, out int currentNor, out int currentOp, out int total, out int totalOp, HttpResponsePlayerInfo? pInfo = null)
    {
        CharmModel? model = Count(new DressLevelGuidInfo { Id = index }, pInfo);
        (currentNor, currentOp, total, totalOp) = model == null ? default
            : (model.currentCharmNormal, model.currentCharmOp, model.totalCharm, model.totalCharmOp);
        return model != null;
    }

    /// <summary>The id of the most urgent of the poorest kinds; -1 for none. Whoever has found a pendant knows about those.</summary>
    public static int GetEmergency(List<CharmModel> list)
    {
        bool hasPendants = Array.Exists(PlayerInfo?.pendants ?? [], static pendant => pendant.pendantID != c_FirstPendant);
        return list.Where(model => model.charLevel == 1 && !(hasPendants && model.Info.Name == c_Pendants))
            .MinBy(static model => model.Info.Preority)?.Info.Id ?? -1;
    }

    public void OnAwardClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.DressLevelAwards);

    public override void OnEnterUI(int param)
    {
        DressLevelManager.Inst.RefreshAwards();
        int marked = ShowKinds();
        m_ScrollView.JumpToStart();
        if (marked >= 0) m_ScrollView.ScrollToItem(marked, true);
    }

    /// <summary>From where it leads to the player has often brought something.</summary>
    public override void OnComeBackUI() => ShowKinds();

    /// <summary>Answers the place of the most urgent kind, -1 for none.</summary>
    int ShowKinds()
    {
        List<CharmModel> models = [.. LocalResources.DressLevelGuidInfoTable.Select(static row => Count(row, null)).OfType<CharmModel>()];
        int emergency = GetEmergency(models), marked = models.FindIndex(model => model.Info.Id == emergency);
        if (marked >= 0) models[marked].emergency = true;
        m_ScrollView.Content!.Fill(m_Row, models, static (row, model) => row.SetInfo(model));
        return marked;
    }

    /// <summary>A draw can bring a look before its kind opens.</summary>
    static CharmModel? Count(DressLevelGuidInfo row, HttpResponsePlayerInfo? player)
    {
        CharmModel? model = (player ?? PlayerInfo) is { } shown ? DressValue.Count(row, shown) : null;
        return model is { Owned: > 0 } || IsOpen((DressValue.Kind)row.Id) ? model : null;
    }

    static bool IsOpen(DressValue.Kind kind) => kind switch
    {
        DressValue.Kind.Pendants => Settings is { isOpenHangWidget: true },
        DressValue.Kind.Clothes => ClothManager.IsClothOpen(),
        DressValue.Kind.Ornaments => PlayerInfo?.bestGrade >= Settings?.randomStoreUnlockGrade,
        _ => true,
    };
}
