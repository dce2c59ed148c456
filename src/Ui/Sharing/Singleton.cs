using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Sharing;

/// <summary>The one object of a class, made when it is first asked for. The next stage gets a new one.</summary>
public abstract class Singleton<T> where T : class, new()
{
    private static T? s_Instance;
    private static Stage? stage; // null: it was made before any stage ran

    public static T Instance
    {
        get
        {
            // Other threads have no stage: they get the one that there is.
            if (s_Instance is null || (Stage.HasCurrent && stage != Stage.Current))
            {
                s_Instance = new T();
                stage = Stage.HasCurrent ? Stage.Current : null;
            }

            return s_Instance;
        }
    }
}
