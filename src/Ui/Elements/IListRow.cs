namespace Fletchwise.Ui.Elements;

/// <summary>A row that shows one thing of a list after the other.</summary>
public interface IListRow<in T>
{
    void Show(T item);
}
